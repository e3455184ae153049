#include "Game/Story/Steps/ChapterSteps.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/ResourceMap/Shared_UI/ChapterPopup.h"
#include "Game/ResourceMap/Shared_UI/CharacterDialogPopup.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Tutorial/ChapterPopups.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Lumeno/Lumeno.h"

namespace Game {
namespace {

class ShowNewChapterStepProcessor final : public StepProcessor<ShowNewChapterStep> {
public:
    using StepProcessor::StepProcessor;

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
    // A queued popup may open when this step has ended, so its builder keeps only the record.
    Task<> ShowDialogAsync(CancellationToken token)
    {
        return ShowPopupAsync(
            UIScreenType::CharacterDialogPopup, ResourceMap::Shared_UI::CharacterDialogPopup,
            [&step = _step](SceneObject& screen) {
                screen.GetComponent<CharacterDialogPopup>().BuildView(step.DialogLocalization);
            },
            token);
    }

    Task<> ShowChapterAsync(CancellationToken token)
    {
        return ShowPopupAsync(
            UIScreenType::ChapterPopup, ResourceMap::Shared_UI::ChapterPopup,
            [&step = _step](SceneObject& screen) {
                screen.GetComponent<ChapterPopup>().BuildView(step.ChapterImageLink, step.ChapterLocalization,
                                                              step.Chapter);
            },
            token);
    }

    Task<> ShowPopupAsync(UIScreenType type, AssetLink<Template> look, std::function<void(SceneObject&)> build,
                          CancellationToken)
    {
        _ui->WhitelistPopup(type);
        _ui->ShowScreen({type, look, MultiScreenStrategy::PutToQueue, DuplicateScreenStrategy::Show,
                         ScreenRootChoice::ScreenRoot, build});
        co_await Until([&] { return !_ui->HasOpenedOrQueuedScreen(type); });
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

    Inject<UIService> _ui;
    Inject<AnalyticsContextService> _analyticsContext;
};

} // namespace

void RegisterChapterSteps()
{
    RegisterStep<ShowNewChapterStep, ShowNewChapterStepProcessor>();
}

} // namespace Game
