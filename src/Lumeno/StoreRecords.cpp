#include "Lumeno/StoreRecords.h"

#include <algorithm>

namespace Engine {

using Lumeno::LMBillingErrorType;

LMBillingErrorType StoredForm<LMBillingErrorType>::Read(const std::string& name)
{
    for (int number = 0;; ++number) {
        const auto type = static_cast<LMBillingErrorType>(number);
        const std::string known = Write(type);
        if (known.empty())
            return LMBillingErrorType::Unknown;
        if (known == name)
            return type;
    }
}

std::string StoredForm<LMBillingErrorType>::Write(LMBillingErrorType type)
{
    std::string name = boost::describe::enum_to_string(type, "");
    std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return name;
}

} // namespace Engine
