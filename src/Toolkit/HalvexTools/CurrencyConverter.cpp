/*
 * Offers the exchange rates to the container and converts amounts with them.
 */
#include "Toolkit/HalvexTools/CurrencyConverter.h"

#include "Engine/Container/ContainerBuilder.h"

namespace HalvexTools {

void ExchangeRatesFeatureConfigContainer::RegisterToContainer(Engine::ContainerBuilder& builder)
{
    // A copy, so rates that arrive later don't change it, while CurrencyConverter asks for
    // Config() at each call.
    builder.Instance(std::make_shared<const ExchangeRatesCoreConfig>(Config()));
    builder.Instance<FeatureConfigContainer>(*this);
}

float CurrencyConverter::ConvertToUsd(float amount, std::string_view currencyCode) const
{
    if (currencyCode.empty() || currencyCode == "USD")
        return amount;
    // An unusable rate is passed over and the search goes on. 300 at a rate of 150 gives 2.
    for (const auto& [code, rateToUsd] : _rates.Config().Rates)
        if (code == currencyCode && rateToUsd > 0)
            return amount / rateToUsd;
    return amount;
}

} // namespace HalvexTools
