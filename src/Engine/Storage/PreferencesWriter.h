#pragma once

#include "Engine/Storage/PreferencesFile.h"

#include <atomic>
#include <condition_variable>
#include <mutex>
#include <optional>
#include <thread>

namespace Engine {

/// Writes changes to the file in a thread of its own, in the order in which they come. Those that pile up behind a slow
/// or failing disk are joined into one transaction, so the file never holds a later change without the earlier ones.
class PreferencesWriter {
public:
    /// Reads the file into `values`.
    PreferencesWriter(const std::filesystem::path& file, PreferenceMap& values);

    /// Takes the changes away, and returns at once.
    void Write(PreferenceChanges& changes);

    /// Waits for one more attempt at all that is outstanding. Returns whether it is on the disk now.
    bool Flush();

    /// The last attempt has failed.
    bool IsFailing() const { return _failing; }

    /// Has a copy made of all so far, soon or, at the latest, when the writer ends.
    void WriteCopy(UtcTime now);

private:
    void Run(const std::stop_token& stop);
    bool TryWrite(const PreferenceChanges& changes, bool sync);
    void TryWriteCopy();

    PreferencesFile _file;

    std::mutex _mutex;
    std::condition_variable_any _wake;
    std::condition_variable _flushed;
    PreferenceChanges _waiting;
    bool _flushWanted = false;
    std::optional<UtcTime> _copyTime;
    std::atomic<bool> _failing = false;

    std::jthread _thread; // last, so that it is joined first
};

} // namespace Engine
