#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Data/Sections/CurrencyContent.h"

#include <map>
#include <string>

namespace Engine {
class SceneObject;
}

namespace Game {

class CurrencyGiverEntity;

/// Throws bills out of whoever pays, to what he pays for. They are only for show, and carry no value.
class CurrencyGiverService final : public BaseDisposable {
public:
    static constexpr const char* PLAYER_GIVER_ID = "PlayerCurrencyGiver";

    explicit CurrencyGiverService(const CurrencyContent& content) : _content(content) {}

    /// The giver lasts as long as `root`. Throws if the id is taken, or the content has no flight of that type.
    void CreateCurrencyGiver(const std::string& id, SceneObject& root, CurrencyGiveAnimationType animationType);

    /// Call it in every frame in which something is paid. Does nothing if there is no such giver.
    void StartSpendCurrencies(const std::string& id, SceneObject& target, const std::string& item);

private:
    const CurrencyContent& _content;
    std::map<std::string, Ref<CurrencyGiverEntity>> _givers;
};

} // namespace Game
