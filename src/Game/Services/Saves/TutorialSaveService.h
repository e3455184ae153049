#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Data/Saved/TutorialState.h"
#include "Game/Services/Saves/ITutorialProgress.h"

namespace Game {

class GlobalSaveService;

/// Remembers how far each line of the tutorial has come. Many features open after a segment of the main line.
class TutorialSaveService final : public BaseDisposable, public ITutorialProgress {
public:
    explicit TutorialSaveService(GlobalSaveService& saves);

    SegmentState GetSegmentState(std::string_view lineId, std::string_view segmentId) const;
    bool IsTutorialSegmentCompleted(std::string_view lineId, std::string_view segmentId) const override;
    /// False again once it is completed.
    bool IsTutorialSegmentStarted(std::string_view lineId, std::string_view segmentId) const;

    /// These two tell the listeners, and then save.
    void SetTutorialSegmentStarted(const std::string& lineId, const std::string& segmentId);
    void SetTutorialSegmentCompleted(const std::string& lineId, const std::string& segmentId);

    LineState& GetOrCreateLineState(const std::string& lineId) { return _state.LineStates[lineId]; }
    void Save();

    /// With the id of a segment, of whichever line.
    const Subject<std::string>& OnTutorialSegmentStarted() const { return _onStarted; }
    const Subject<std::string>& OnTutorialSegmentCompleted() const { return _onCompleted; }

private:
    GlobalSaveService& _saves;
    TutorialState _state;
    Subject<std::string> _onStarted{*this};
    Subject<std::string> _onCompleted{*this};
};

} // namespace Game
