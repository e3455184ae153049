#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Data/Saved/TutorialState.h"
#include "Game/Services/Saves/ITutorialProgress.h"
#include "Game/Services/Saves/SaveRecord.h"

namespace Game {

/// Remembers how far each line of the tutorial has come. Many features open after a segment of the main line.
class TutorialSaveService final : public BaseDisposable, public ITutorialProgress {
public:
    explicit TutorialSaveService(CustomPrefs& prefs);

    SegmentState GetSegmentState(std::string_view lineId, std::string_view segmentId) const;
    bool IsTutorialSegmentCompleted(std::string_view lineId, std::string_view segmentId) const override;
    /// False again once it is completed.
    bool IsTutorialSegmentStarted(std::string_view lineId, std::string_view segmentId) const;

    void SetTutorialSegmentStarted(const std::string& lineId, const std::string& segmentId);
    void SetTutorialSegmentCompleted(const std::string& lineId, const std::string& segmentId);

    LineState& GetOrCreateLineState(const std::string& lineId) { return _save.Edit().LineStates[lineId]; }
    void Save() { _save.MarkEdited(); }

    /// With the id of a segment, of whichever line.
    const Subject<std::string>& OnTutorialSegmentStarted() const { return _onStarted; }
    const Subject<std::string>& OnTutorialSegmentCompleted() const { return _onCompleted; }

private:
    SaveRecord<TutorialState> _save;
    Subject<std::string> _onStarted{*this};
    Subject<std::string> _onCompleted{*this};
};

} // namespace Game
