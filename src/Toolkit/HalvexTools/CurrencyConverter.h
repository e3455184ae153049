#pragma once

#include "Toolkit/HalvexTools/FeatureConfigContainer.h"

namespace HalvexTools {

struct ExchangeRatesCoreConfig {
    struct ExchangeRate {
        /// As the store writes it: "EUR".
        std::string currencyCode;
        /// How many of that currency make one US dollar.
        float rateToUsd = 0;

        BOOST_DESCRIBE_CLASS(ExchangeRate, (), (currencyCode, rateToUsd), (), ())
    };

    bool Enabled = true;
    std::string LastUpdated;
    std::vector<ExchangeRate> Rates;
};
BOOST_DESCRIBE_STRUCT(ExchangeRatesCoreConfig, (), (Enabled, LastUpdated, Rates))

class ExchangeRatesFeatureConfigContainer final : public FeatureConfigContainerOf<ExchangeRatesCoreConfig> {
public:
    bool FeatureEnabled() const override { return Config().Enabled; }
    std::string FeatureConfigName() const override { return "ExchangeRatesConfig"; }
    /// Itself, and the record as it is now.
    void RegisterToContainer(Engine::ContainerBuilder& builder) override;
};
BOOST_DESCRIBE_STRUCT(ExchangeRatesFeatureConfigContainer, (FeatureConfigContainerOf<ExchangeRatesCoreConfig>), ())

/// Turns the store's local prices into US dollars.
class CurrencyConverter {
public:
    explicit CurrencyConverter(const ExchangeRatesFeatureConfigContainer& rates) : _rates(rates) {}

    /// By the first rate of exactly that code. Without one above zero, the amount stays as it is.
    float ConvertToUsd(float amount, std::string_view currencyCode) const;

private:
    const ExchangeRatesFeatureConfigContainer& _rates;
};

} // namespace HalvexTools
