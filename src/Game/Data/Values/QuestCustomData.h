/*
 * Carries the extra data of a quest as a shared pointer to a const base in a reactive property.
 * Whoever shows it asks TargetPanelState which panel fits, and each derived struct answers with
 * its own constant.
 */
#pragma once

#include "Engine/Core/ReactiveProperty.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <memory>
#include <string>

namespace Game {

// A declaration is enough here, since a shared_ptr can be held and moved while its class is
// incomplete.
class GameTimer;

enum class QuestHudPanelState { None, Default, ResourcesRequired, Timer, InfoMessage };
BOOST_DESCRIBE_ENUM(QuestHudPanelState, None, Default, ResourcesRequired, Timer, InfoMessage)

/// What a quest still needs, for the panel below its card. See also `QuestCostData`.
struct QuestCustomDataBase {
    virtual ~QuestCustomDataBase() = default;
    virtual QuestHudPanelState TargetPanelState() const = 0;
};

using QuestCustomDataProperty = ReactiveProperty<std::shared_ptr<const QuestCustomDataBase>>;

/// A countdown. One of its two members is set.
struct QuestTimerData final : QuestCustomDataBase {
    // The qualified name is needed: inside this struct, plain GameTimer is the member below.
    // TimeLeft stays null.
    explicit QuestTimerData(std::shared_ptr<Game::GameTimer> timer) : GameTimer(std::move(timer)) {}
    explicit QuestTimerData(std::shared_ptr<const ReactiveProperty<float>> secondsLeft)
        : TimeLeft(std::move(secondsLeft))
    {
    }

    QuestHudPanelState TargetPanelState() const override { return QuestHudPanelState::Timer; }

    // Null when the countdown comes from a timer, so check before reading.
    std::shared_ptr<const ReactiveProperty<float>> TimeLeft;
    std::shared_ptr<Game::GameTimer> GameTimer;
};

struct QuestMessageData final : QuestCustomDataBase {
    explicit QuestMessageData(std::string text) : Text(std::move(text)) {}

    QuestHudPanelState TargetPanelState() const override { return QuestHudPanelState::InfoMessage; }

    std::string Text;
};

} // namespace Game
