#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/Prelude.h"

#include <functional>
#include <memory>
#include <string>

namespace Game {

class Cost;
class GameTimer;
class UIService;
struct ExpeditionResourceOfferConfig;
struct PopupRequest;
struct ResourcesGetContent;

/// Opens the popups in which gems or a video bring what a price lacks, or shorten a wait.
class ConverterPresenter final : public BaseDisposable {
public:
    /// Says whether it has taken the shortfall over.
    using Gate = std::function<bool(const Cost&)>;
    /// Gives null while no offer runs.
    using OfferProvider = std::function<const ExpeditionResourceOfferConfig*()>;

    ConverterPresenter(UIService& ui, const ResourcesGetContent& content) : _ui(ui), _content(content) {}

    /// The popup offers these very amounts: take the balances off first.
    void ShowResourcesGet(const Cost& cost);

    /// The plain list, whatever the gate or the content say.
    void ShowBasePopup(const Cost& cost);

    /// The placements are those of the gems spent, and of the video.
    void ShowTimeSkip(const std::shared_ptr<GameTimer>& timer, const std::string& hardPlacement,
                      const std::string& rvPlacement);

    /// For the offer of expedition goods, which empties both when its mode ends.
    void SetResourcesGetGate(Gate gate) { _resourcesGetGate = std::move(gate); }
    void SetActiveOfferProvider(OfferProvider provider) { _activeOfferProvider = std::move(provider); }

private:
    void ShowPopup(const Cost& cost, PopupRequest version);

    UIService& _ui;
    const ResourcesGetContent& _content;
    Gate _resourcesGetGate;
    OfferProvider _activeOfferProvider;
};

} // namespace Game
