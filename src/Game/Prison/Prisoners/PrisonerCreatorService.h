#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Ref.h"
#include "Engine/Core/Task.h"
#include "Game/Base/ILevelStarter.h"
#include "Game/Data/Saved/PrisonersSaveData.h"

namespace Game {

class AnalyticsContextService;
class IPrisonLevel;
class PlacesProperties;
class PrisonerEntity;
class PrisonersProperties;
class PrisonersSaveEntity;
struct GeneralContent;
struct PrisonerLevelContent;
struct PrisonersContent;

/// The source of prisoners. It brings back those who were saved, and sends a new one whenever a queue of the
/// registration has room. Whoever has walked out of the prison ends here.
class PrisonerCreatorService final : public BaseDisposable, public ILevelStarter {
public:
    PrisonerCreatorService(PrisonersProperties& prisoners, const PlacesProperties& places,
                           const IPrisonLevel& prisonLevel, AnalyticsContextService& analytics,
                           const PrisonersContent& content, const GeneralContent& general);

    /// Nobody comes, new or saved, unless `EnableAutoSpawn` was ever called.
    void StartLevel() override;

    /// From now until the level ends. Does nothing the second time.
    void StartSpawnPrisoners();
    /// From now on, every start of the level calls `StartSpawnPrisoners`.
    void EnableAutoSpawn();
    bool AutoSpawnEnabled() const;
    /// In the whole game.
    int PrisonersReleased() const;

    /// All who are in the level, by id, in the order of their coming. The id of one who has left is given out again.
    const tsl::ordered_map<std::string, Ref<PrisonerEntity>>& Prisoners() const { return _entities; }

    /// One who is sick, else the resting one who will stay longest. Waits until there is one.
    Task<Ref<PrisonerEntity>> SearchSuitablePrisonerForTutorialAsync(CancellationToken token);

private:
    void LoadPrisoners();
    void SpawnPrisonerIfHasAvailableRegistrationPlace();
    void SpawnPrisonerFromGenerator();
    const PrisonerLevelContent& GetPrisonerByPrisonLevel(int level) const;
    std::string GeneratePrisonerId() const;
    void SpawnPrisoner(const std::string& id, std::shared_ptr<PrisonerSaveData> save, bool isLoaded);
    Ref<PrisonerEntity> FindSuitablePrisonerForTutorial() const;

    PrisonersProperties& _prisoners;
    const PlacesProperties& _places;
    const IPrisonLevel& _prisonLevel;
    const PrisonersContent& _content;
    const GeneralContent& _general;
    Owned<PrisonersSaveEntity> _saves;
    tsl::ordered_map<std::string, Ref<PrisonerEntity>> _entities;
    bool _isSpawning = false;
};

} // namespace Game
