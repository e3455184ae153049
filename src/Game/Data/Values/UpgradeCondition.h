#pragma once

#include "Engine/Records/TypeOf.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <string>

namespace Game {

/// What must hold before an object's next stage can be paid or built.
struct UpgradeCondition {
    enum class Type {
        /// The object `ID` has reached the stage index `Level`. Without an id it always holds.
        Stage,
        /// The prison has reached `Level`.
        PrisonLevel,
        /// The tutorial has released the stage.
        Tutorial,
        /// It always holds.
        None = 100,
    };
    BOOST_DESCRIBE_NESTED_ENUM(Type, Stage, PrisonLevel, Tutorial, None)

    Type UpgradeType = Type::Stage;
    std::string ID;
    int Level = 0;

    bool ShouldSerializeID() const { return UpgradeType == Type::Stage; }
    bool ShouldSerializeLevel() const { return UpgradeType == Type::Stage || UpgradeType == Type::PrisonLevel; }
};
BOOST_DESCRIBE_STRUCT(UpgradeCondition, (), (UpgradeType, ID, Level))

} // namespace Game

template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::UpgradeCondition::ID> = {
    .writtenIf = Engine::If<&Game::UpgradeCondition::ShouldSerializeID>};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::UpgradeCondition::Level> = {
    .writtenIf = Engine::If<&Game::UpgradeCondition::ShouldSerializeLevel>};
