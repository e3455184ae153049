#include "Game/Debug/OffersDebugView.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Scene/Template.h"
#include "Game/ResourceMap/Shared_UI/OffersDebugButton.h"
#include "Game/Services/Screens/LocalizedText.h"

namespace Game {

void OffersDebugView::BuildView(const std::vector<DebugOfferEntry>& entries)
{
    for (const DebugOfferEntry& entry : entries) {
        const auto button =
            Instantiate<Button>(Disposables(), ResourceMap::Shared_UI::OffersDebugButton, *_contentRoot);
        button->OnClick().Subscribe(Disposables(), entry.ShowOffer);
        button->Object().GetComponentInChildren<LocalizedText>().SetValue(entry.Label);
    }
}

} // namespace Game
