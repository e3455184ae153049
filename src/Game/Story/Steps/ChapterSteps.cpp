#include "Game/Story/Steps/ChapterSteps.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/ResourceMap/Shared_UI/ChapterPopup.h"
#include "Game/ResourceMap/Shared_UI/CharacterDialogPopup.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Story/Steps/PopupStepProcessor.h"
#include "Game/Story/Tutorial/ChapterPopups.h"
#include "Lumeno/Lumeno.h"

namespace Game {
namespace {

class ShowNewChapterStepProcessor final : public PopupStepProcessor<ShowNewChapterStep> {
public:
    using PopupStepProcessor::PopupStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        if (_step.IsDialog())
            co_await ShowDialogAsync(token);
        if (_step.IsChapter()) {
            ReportChapter();
            co_await ShowChapterAsync(token);
        }
    }

private:
    Task<> ShowDialogAsync(CancellationToken token)
    {
        const auto build = [this](CharacterDialogPopup& popup) { popup.BuildView(_step.DialogLocalization); };
        return ShowAsync<CharacterDialogPopup>({.type = UIScreenType::CharacterDialogPopup,
                                                .look = ResourceMap::Shared_UI::CharacterDialogPopup,
                                                .duplicate = DuplicateScreenStrategy::Show},
                                               build, token);
    }

    Task<> ShowChapterAsync(CancellationToken token)
    {
        const auto build = [this](ChapterPopup& popup) {
            popup.BuildView(_step.ChapterImageLink, _step.ChapterLocalization, _step.Chapter);
        };
        return ShowAsync<ChapterPopup>({.type = UIScreenType::ChapterPopup,
                                        .look = ResourceMap::Shared_UI::ChapterPopup,
                                        .duplicate = DuplicateScreenStrategy::Show},
                                       build, token);
    }

    void ReportChapter()
    {
        if (_analyticsContext->GetChapter() == _step.Chapter)
            return;
        if (_step.Chapter >= 2)
            Lumeno::trackEvent("chapter_completed", _step.Chapter - 1, 0, _analyticsContext->Json());
        _analyticsContext->SetChapter(_step.Chapter);
        Lumeno::trackEvent("chapter_started", _step.Chapter, 0, _analyticsContext->Json());
    }

    Inject<AnalyticsContextService> _analyticsContext;
};

} // namespace

void RegisterChapterSteps()
{
    RegisterStep<ShowNewChapterStep, ShowNewChapterStepProcessor>();
}

} // namespace Game
