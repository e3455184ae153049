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
    Task<> ShowDialogAsync(CancellationToken token)
    {
        const auto build = [this](CharacterDialogPopup& popup) { popup.BuildView(_step.DialogLocalization); };
        return ShowPopupAsync<CharacterDialogPopup>(UIScreenType::CharacterDialogPopup,
                                                    ResourceMap::Shared_UI::CharacterDialogPopup, build, token);
    }

    Task<> ShowChapterAsync(CancellationToken token)
    {
        const auto build = [this](ChapterPopup& popup) {
            popup.BuildView(_step.ChapterImageLink, _step.ChapterLocalization, _step.Chapter);
        };
        return ShowPopupAsync<ChapterPopup>(UIScreenType::ChapterPopup, ResourceMap::Shared_UI::ChapterPopup, build,
                                            token);
    }

    template <class Popup>
    Task<> ShowPopupAsync(UIScreenType type, AssetLink<Template> look, std::function<void(Popup&)> build,
                          CancellationToken)
    {
        _ui->WhitelistPopup(type);
        const RequestedPopup popup =
            _ui->Show<Popup>(*this, {.type = type, .look = look, .duplicate = DuplicateScreenStrategy::Show}, build);
        co_await popup.Closed;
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
