#include "KorvaneServices/Requests/Groups.h"

namespace KorvaneServices {

std::string FilterQuery::ToString() const
{
    return Engine::ToJson(*this);
}

} // namespace KorvaneServices
