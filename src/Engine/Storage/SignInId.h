#pragma once

#include <string>

namespace Engine {

/// A secret by which this user of the machine signs in. It is random, and only he can read its file. That lies outside
/// the data folder: who deletes his saves still finds his account.
class SignInId {
public:
    /// Draws one if there is none yet. Throws if it can't be kept, for nobody would find its account again.
    static SignInId LoadOrMake();

    const std::string& Text() const { return _text; }

    /// Whether no `DeviceId` opens the account any more. Any user of the machine can work that one out.
    bool IsAlone() const { return _isAlone; }
    /// If this can't be kept, the next run finds out anew.
    void NotifyAlone();

private:
    void Save() const;

    std::string _text;
    bool _isAlone = false;
};

} // namespace Engine
