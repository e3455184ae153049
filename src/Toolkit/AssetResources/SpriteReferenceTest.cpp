/*
 * Checks that a shared sprite stays held until each of its loads is released, and that an
 * AssetDisposer destroys the copy it was given.
 */
#include "Toolkit/AssetResources/SpriteReference.h"

#include "Engine/Canvas/Sprite.h"
#include "Engine/Core/EngineTest.h"
#include "Engine/Scene/Scene.h"
#include "Toolkit/AssetResources/AssetDisposer.h"
#include "Toolkit/AssetResources/SpriteDisposer.h"

namespace AssetResources {

using namespace Engine;
using SpriteReferenceTest = EngineTest;

TEST_F(SpriteReferenceTest, TheLastReleaseLetsGoEvenIfItsLoadWasCancelled)
{
    const auto gem = std::make_shared<SpriteReference>("sprites/icons/Gem.png");
    auto impatient = Make<SpriteDisposer>(gem);
    const auto cancelled = gem->LoadSprite(impatient->Token());
    const auto awaited = gem->LoadSprite();

    // Cancels the first wait through the token and also releases one load: the count falls from 2
    // to 1, so the other wait still finishes.
    impatient.Reset();
    EXPECT_THROW(cancelled.Result(), Cancelled);
    EXPECT_EQ(Finish(awaited)->Path(), "sprites/icons/Gem.png");
    EXPECT_TRUE(gem->IsHeld());

    gem->ReleaseSprite();
    EXPECT_FALSE(gem->IsHeld());
    // The count is already 0, so this only logs. Of the two warnings, one holds the text looked
    // for below.
    gem->ReleaseSprite();
    EXPECT_EQ(log.Take("probably already released"), 1);
}

using AssetDisposerTest = EngineTest;

TEST_F(AssetDisposerTest, DestroysItsCopy)
{
    Start<Scene>();
    WriteContent("templates/Empty.json", "{}");
    const auto source = Template::Load("Empty");
    const Ref<SceneObject> copy = Instantiate(owner, source);

    Make<AssetDisposer>(source, *copy).Reset();

    EXPECT_FALSE(copy);
}

} // namespace AssetResources
