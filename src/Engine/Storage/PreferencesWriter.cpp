#include "Engine/Storage/PreferencesWriter.h"

#include "Engine/Core/Log.h"

namespace Engine {
namespace {

constexpr std::chrono::seconds RetryAfter(1);

} // namespace

PreferencesWriter::PreferencesWriter(const std::filesystem::path& file, PreferenceMap& values)
    : _file(file, values), _thread([this](const std::stop_token& stop) { Run(stop); })
{
}

void PreferencesWriter::Write(PreferenceChanges& changes)
{
    {
        const std::lock_guard lock(_mutex);
        _waiting.Append(changes);
    }
    _wake.notify_one();
}

bool PreferencesWriter::Flush()
{
    std::unique_lock lock(_mutex);
    _flushWanted = true;
    _wake.notify_one();
    _flushed.wait(lock, [this] { return !_flushWanted; });
    return !_failing;
}

void PreferencesWriter::WriteCopy(UtcTime now)
{
    {
        const std::lock_guard lock(_mutex);
        _copyTime = now;
    }
    _wake.notify_one();
}

void PreferencesWriter::Run(const std::stop_token& stop)
{
    PreferenceChanges unwritten;
    std::unique_lock lock(_mutex);
    while (true) {
        if (_failing)
            _wake.wait_for(lock, stop, RetryAfter, [this] { return _flushWanted; });
        else
            _wake.wait(lock, stop, [this] { return _flushWanted || !_waiting.IsEmpty() || _copyTime; });
        if (stop.stop_requested()) {
            lock.unlock();
            TryWriteCopy();
            return;
        }

        unwritten.Append(_waiting);
        const bool flush = _flushWanted;

        lock.unlock();
        const bool written = TryWrite(unwritten, flush);
        if (written)
            unwritten = {};
        lock.lock();

        _failing = !written;
        if (flush) {
            _flushWanted = false;
            _flushed.notify_one();
        }
        if (written && _copyTime) {
            lock.unlock();
            TryWriteCopy();
            lock.lock();
        }
    }
}

void PreferencesWriter::TryWriteCopy()
{
    std::unique_lock lock(_mutex);
    const std::optional<UtcTime> time = std::exchange(_copyTime, {});
    lock.unlock();
    if (!time)
        return;
    try {
        _file.WriteCopy(*time);
    } catch (const std::exception& error) {
        Log::Warning("The preferences have no new copy: {}", error.what());
    }
}

bool PreferencesWriter::TryWrite(const PreferenceChanges& changes, bool sync)
{
    try {
        if (!changes.IsEmpty())
            _file.Write(changes);
        if (sync)
            _file.Sync();
    } catch (const std::exception& error) {
        if (!_failing) // a full disk is told once, not every second
            Log::Error("The preferences could not be written, and will be tried again: {}", error.what());
        return false;
    }
    if (_failing)
        Log::Info("The preferences are written again.");
    return true;
}

} // namespace Engine
