/*
 * Registers the game's types, then has one disposable set up the UI roots, the SDK app and the
 * root container in that order, and returns it to the caller as the running game.
 */
#include "Game/Assembly/StartGame.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Assembly/Scopes.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Lumeno/LumenoApp.h"
#include "Lumeno/PublisherLinks.h"

namespace Game {
namespace {

class RunningGame final : public BaseDisposable {
public:
    void Start(ExtraRegistrations extras)
    {
        UIRoots& uiRoots = *UIRoots::Create(*this);
        const auto links = Lumeno::PublisherLinks::Read();
        AddDisposable(Make<Lumeno::LumenoApp>(links.liveRuntimeHost, links.promotionHost));

        ContainerBuilder builder;
        RootScope::Configure(builder, uiRoots);
        extras.root(builder);
        // The whole struct goes into the container, as `GameEntry::Load` resolves it later for its
        // `game` installer. It is moved from here, so `extras.root` has to run before.
        builder.Instance(std::make_shared<ExtraRegistrations>(std::move(extras)));
        _rootScope = builder.Build();
    }

private:
    // The services go while their canvases and the SDK still work.
    void BeforeDispose() override { _rootScope.Reset(); }

    Owned<Container> _rootScope{*this};
};

} // namespace

Owned<BaseDisposable> StartGame(ExtraRegistrations extras)
{
    RegisterGameTypes();
    auto game = Make<RunningGame>();
    game->Start(std::move(extras));
    return game;
}

} // namespace Game
