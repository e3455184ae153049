#pragma once

#include "Game/Data/Values/NeedsRoomType.h"

namespace Game {

enum class InPrisonState { None, OnReception, InPrison, LeavingPrison };
enum class UINotificationType { None, Requirement };

/// What the cards of the popup say of a prisoner.
namespace PrisonerStateHelper {

inline InPrisonState GetInPrisonStatus(bool isInPrison, float restingTimeLeft)
{
    if (restingTimeLeft <= 0)
        return InPrisonState::LeavingPrison;
    return isInPrison ? InPrisonState::InPrison : InPrisonState::OnReception;
}

inline UINotificationType GetUIStatus(bool isInPrison, NeedsRoomType requirement)
{
    return isInPrison && requirement != NeedsRoomType::None ? UINotificationType::Requirement
                                                            : UINotificationType::None;
}

} // namespace PrisonerStateHelper

} // namespace Game
