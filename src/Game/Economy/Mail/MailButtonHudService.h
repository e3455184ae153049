#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/ILevelBuilder.h"

namespace Game {

class AuthService;
class InGameButtonsHudUIService;

/// Puts the button that opens the mail on the HUD, if the game has a server.
class MailButtonHudService final : public BaseDisposable, public ILevelBuilder {
public:
    MailButtonHudService(const InGameButtonsHudUIService& hud, const AuthService& auth) : _hud(hud), _auth(auth) {}

    void BuildLevel() override;

private:
    const InGameButtonsHudUIService& _hud;
    const AuthService& _auth;
};

} // namespace Game
