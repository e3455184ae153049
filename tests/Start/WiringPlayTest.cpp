#include "Engine/Core/Files.h"
#include "Engine/Scene/Template.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Support/GameFixture.h"

namespace Game {
namespace {

/// A service or a view that asks for what its mode lacks fails here, not when a player first meets it.
class WiringPlayTest : public GameFixture {
protected:
    void MakeEveryService()
    {
        for (Container* scope = &Container::Innermost(); scope; scope = scope->Parent())
            scope->MakeAll();
    }

    /// But for those in the folder of the other mode.
    void MakeEveryTemplate(std::string_view otherFolder)
    {
        const Owned<BaseDisposable> owner = Make<BaseDisposable>();
        int count = 0;
        for (const std::string& path : Content::List("templates")) {
            if (path.starts_with(otherFolder))
                continue;
            // Under an inactive parent: the components are made, and none of their hooks runs.
            SceneObject& shelf = SceneObject::Create("Shelf");
            shelf.SetActive(false);
            shelf.EndWith(*owner);
            try {
                Instantiate(*owner, path, shelf);
            } catch (const std::exception& error) {
                ADD_FAILURE() << path << ": " << error.what();
            }
            ++count;
        }
        EXPECT_GT(count, 100);
    }
};

TEST_F(WiringPlayTest, EveryServiceAndEveryTemplateCanBeMadeInBothModes)
{
    StartAndLoad();
    MakeEveryService();
    MakeEveryTemplate("templates/Expedition/");

    Resolve<GameModeService>().SwitchToExpedition();
    RunUntilGameplay();
    ASSERT_EQ(Resolve<GameModeService>().GameMode(), GameMode::Expeditions);
    MakeEveryService();
    MakeEveryTemplate("templates/Prison/");
}

} // namespace
} // namespace Game
