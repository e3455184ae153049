/*
 * Reads snapshots of volumes from a file, makes one group for each name in them, and moves the
 * groups towards the snapshot that was chosen last. A transition only sets targets and the time
 * left; the volumes change as `Advance` is called. The constructor compares every snapshot with
 * the complete set of groups, so a transition never meets a group without a target.
 */
#include "Engine/Audio/AudioMixer.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/Suggestions.h"
#include "Engine/Records/Json.h"

#include <fmt/core.h>

namespace Engine {
namespace {

struct MixerFile {
    std::string StartSnapshot;
    std::map<std::string, std::map<std::string, float>> Snapshots;
};
BOOST_DESCRIBE_STRUCT(MixerFile, (), (StartSnapshot, Snapshots))

template <class T>
const T& Find(const std::map<std::string, T>& all, const std::string& name, std::string_view kind,
              std::string_view place)
{
    if (const auto found = all.find(name); found != all.end())
        return found->second;

    std::vector<std::string> names;
    for (const auto& entry : all)
        names.push_back(entry.first);
    throw std::runtime_error(fmt::format("{} has no {} '{}'. {}", place, kind, name, Suggest(name, names)));
}

} // namespace

AudioMixer::AudioMixer(std::string path) : _path(std::move(path))
{
    auto file = FromJson<MixerFile>(Content::Read(_path), _path, ReadSettings::Authored());
    _snapshots = std::move(file.Snapshots);

    for (const auto& [snapshot, volumes] : _snapshots)
        for (const auto& [group, volume] : volumes)
            if (!_groups.contains(group))
                _groups[group] = &AddDisposable(Make<AudioGroup>());

    // A loop of its own, since the groups are complete only now: a name that just one snapshot has
    // must be missed in the others.
    for (const auto& [snapshot, volumes] : _snapshots) {
        const std::string place = fmt::format("{}: the snapshot '{}'", _path, snapshot);
        for (const auto& [name, group] : _groups)
            if (const float volume = Find(volumes, name, "group", place); volume < 0 || volume > 1)
                throw std::runtime_error(fmt::format("{} sets '{}' to {}; 0 to 1 would fit.", place, name, volume));
    }
    TransitionTo(file.StartSnapshot, 0);
}

const AudioGroup& AudioMixer::GetGroup(const std::string& name) const
{
    return *Find(_groups, name, "group", _path);
}

void AudioMixer::TransitionTo(const std::string& snapshot, float seconds)
{
    for (const auto& [name, volume] : Find(_snapshots, snapshot, "snapshot", _path))
        _groups.at(name)->_target = volume;
    _secondsLeft = seconds;
    // A step of 0 arrives at once if no seconds are left, and otherwise leaves the volumes where
    // they are.
    Advance(0);
}

void AudioMixer::Advance(float seconds)
{
    const bool arrives = seconds >= _secondsLeft;
    // The step is a share of the time left, which keeps the pace even: with 0.2 s left, 0.05 s
    // goes a quarter of the way, and the next 0.05 s a third of the rest. Arriving is tested
    // first, so nothing is divided by a `_secondsLeft` of 0.
    for (const auto& [name, group] : _groups)
        group->_volume = arrives ? group->_target : Lerp(group->_volume, group->_target, seconds / _secondsLeft);
    _secondsLeft = arrives ? 0 : _secondsLeft - seconds;
}

} // namespace Engine
