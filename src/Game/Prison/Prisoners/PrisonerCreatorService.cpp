#include "Game/Prison/Prisoners/PrisonerCreatorService.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Random.h"
#include "Engine/Core/Timers.h"
#include "Engine/Core/Waits.h"
#include "Game/Base/Lookup.h"
#include "Game/Data/Sections/GeneralContent.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Prison/Prisoners/PrisonerEntity.h"
#include "Game/Prison/Prisoners/PrisonersSaveEntity.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/World/LevelUp/IPrisonLevel.h"
#include "Lumeno/Lumeno.h"

#include <ranges>

namespace Game {

namespace {

constexpr float SpawnPeriod = 1;

const PrisonerLevelContent& DrawByWeight(const std::vector<PrisonerLevelContent>& kinds)
{
    const auto canBeDrawn = [](const PrisonerLevelContent& kind) { return kind.Type != PrisonerType::Tutorial; };
    float sum = 0;
    for (const PrisonerLevelContent& kind : kinds)
        if (canBeDrawn(kind))
            sum += kind.Weight;

    // Adding up again, in the same order, meets `sum` exactly. Subtracting could miss it by a rounding.
    const float lot = Random::Range(0.f, sum);
    float reached = 0;
    for (const PrisonerLevelContent& kind : kinds)
        if (canBeDrawn(kind) && (reached += kind.Weight) >= lot)
            return kind;
    throw std::runtime_error("Something goes wrong with prisoner type weight calculation");
}

bool IsKnownKind(const PrisonerSaveData& save, const PrisonersContent& content)
{
    const auto kinds = content.PrisonersByPrisonLevel.find(save.PrisonLevelWhenArrived);
    return kinds != content.PrisonersByPrisonLevel.end() &&
           FindEntryOrNull(kinds->second, save.PrisonerType, &PrisonerLevelContent::Type);
}

/// Gives him a skin and names, unless he has some that the content still knows and that fit together.
void CompleteLooks(PrisonerSaveData& save, const PrisonersSkinsContent& skins)
{
    const PrisonerSkinContent* skin = skins.GetDataByID(save.SkinID);
    if (!skin)
        skin = &skins.GetRandomSkin();
    save.SkinID = skin->TemplateID;

    const auto fits = [&](const std::string& name) {
        return Lumeno::hasLocalizedMessage(name) && skins.IsNameSuitableForGender(skin->Gender, name);
    };
    if (!fits(save.Name))
        save.Name = skins.GetRandomName(skin->Gender);
    if (!fits(save.Surname))
        save.Surname = skins.GetRandomSurname(skin->Gender);
}

} // namespace

PrisonerCreatorService::PrisonerCreatorService(PrisonersProperties& prisoners, const PlacesProperties& places,
                                               const IPrisonLevel& prisonLevel, AnalyticsContextService& analytics,
                                               const PrisonersContent& content, const GeneralContent& general)
    : _prisoners(prisoners),
      _places(places),
      _prisonLevel(prisonLevel),
      _content(content),
      _general(general),
      _saves(*this, Make<PrisonersSaveEntity>())
{
    analytics.UpdateAnalyticsContext().Subscribe(
        *this, [this, &analytics] { analytics.SetPrisoners(CountInmates(_prisoners.ActivePrisoners.Items())); });
}

void PrisonerCreatorService::StartLevel()
{
    if (!AutoSpawnEnabled())
        return;
    LoadPrisoners();
    StartSpawnPrisoners();
}

void PrisonerCreatorService::LoadPrisoners()
{
    // A copy, for one who finds no bed takes himself out.
    const auto saved = _saves->Prisoners();
    for (const auto& [id, save] : saved | std::views::reverse) {
        if (save && IsKnownKind(*save, _content)) {
            SpawnPrisoner(id, save, /*isLoaded*/ true);
        } else {
            // The others must not stay away because of him.
            Log::Warning("{} is saved as a kind of prisoner that the content does not have. He is released.", id);
            _saves->Remove(id);
        }
    }
}

void PrisonerCreatorService::StartSpawnPrisoners()
{
    if (std::exchange(_isSpawning, true))
        return;
    Every(*this, SpawnPeriod, [this] { SpawnPrisonerIfHasAvailableRegistrationPlace(); });
    SpawnPrisonerIfHasAvailableRegistrationPlace();
}

void PrisonerCreatorService::EnableAutoSpawn()
{
    _saves->EnableAutoSpawn();
}

bool PrisonerCreatorService::AutoSpawnEnabled() const
{
    return _saves->AutoSpawnEnabled();
}

int PrisonerCreatorService::PrisonersReleased() const
{
    return _saves->PrisonersReleased();
}

void PrisonerCreatorService::SpawnPrisonerIfHasAvailableRegistrationPlace()
{
    if (std::ranges::count(_places.AvailableQueuePlaceInfo, QueueType::Registration,
                           &AvailableQueuePlaceInfo::QueueType) > 0)
        SpawnPrisonerFromGenerator();
}

void PrisonerCreatorService::SpawnPrisonerFromGenerator()
{
    auto save = std::make_shared<PrisonerSaveData>();
    save->PrisonLevelWhenArrived = _prisonLevel.Level();
    save->PrisonerType = GetPrisonerByPrisonLevel(save->PrisonLevelWhenArrived).Type;
    SpawnPrisoner(GeneratePrisonerId(), std::move(save), /*isLoaded*/ false);
}

const PrisonerLevelContent& PrisonerCreatorService::GetPrisonerByPrisonLevel(int level) const
{
    const int64_t soFar = int64_t{_saves->PrisonersReleased()} + _prisoners.ActivePrisoners.Count();
    if (level == 1 && soFar + 1 < _general.FirstTutorialPrisonersCount)
        return _content.GetPrisoner(level, PrisonerType::Tutorial);
    return DrawByWeight(GetEntry(_content.PrisonersByPrisonLevel, level, "Prisoners.PrisonersByPrisonLevel"));
}

std::string PrisonerCreatorService::GeneratePrisonerId() const
{
    for (int number = 1;; ++number)
        if (std::string id = "Prisoner_" + std::to_string(number); !_entities.contains(id))
            return id;
}

void PrisonerCreatorService::SpawnPrisoner(const std::string& id, std::shared_ptr<PrisonerSaveData> save, bool isLoaded)
{
    CompleteLooks(*save, _content.Skins);
    PrisonerEntity& prisoner = AddDisposable(Make<PrisonerEntity>(id, std::move(save), isLoaded, *_saves));
    _entities.emplace(id, prisoner);
    prisoner.Context().OnExitReached.Subscribe(prisoner, [this, &prisoner] {
        _entities.erase(prisoner.Context().Id);
        prisoner.Dispose();
    });
}

Task<Ref<PrisonerEntity>> PrisonerCreatorService::SearchSuitablePrisonerForTutorialAsync(CancellationToken)
{
    while (true) {
        if (const Ref<PrisonerEntity> prisoner = FindSuitablePrisonerForTutorial())
            co_return prisoner;
        co_await NextFrame();
    }
}

Ref<PrisonerEntity> PrisonerCreatorService::FindSuitablePrisonerForTutorial() const
{
    Ref<PrisonerEntity> best;
    for (const auto& [id, prisoner] : _entities) {
        if (prisoner->State() == PrisonerStateType::WaitingForSendToNeedsRoomFirstAidStationBeforeItAvailable)
            return prisoner;
        const PrisonerContext& context = prisoner->Context();
        if (context.IsResting.Value() &&
            (!best || context.RestingTimeLeft.Value() > best->Context().RestingTimeLeft.Value()))
            best = prisoner;
    }
    return best;
}

} // namespace Game
