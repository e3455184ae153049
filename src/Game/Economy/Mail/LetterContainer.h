#pragma once

#include "Game/Base/Prelude.h"
#include "KorvaneServices/Models/MailModels.h"

#include <memory>
#include <optional>

namespace Game {

/// A letter of the server, and what the player has done with it in this run. That counts over whatever a fetch says.
class LetterContainer final {
public:
    explicit LetterContainer(const KorvaneServices::LetterModel& letter) : _letter(letter) {}

    void UpdateLetter(const KorvaneServices::LetterModel& letter) { _letter = letter; }

    const std::string& Id() const { return _letter.Id.value(); }
    /// Keys of texts, or the very words.
    std::string Title() const { return _letter.Title.value_or(""); }
    std::string Description() const { return _letter.Description.value_or(""); }
    const JsonValue& Attachment() const { return _letter.Attachment; }
    UtcTime ExpiredAt() const { return _letter.ExpiredAt; }

    /// Whether anything is attached, readable or not.
    bool IsReward() const
    {
        return (Attachment().IsArray() && !Attachment().AsArray().empty()) ||
               (Attachment().IsObject() && !Attachment().AsObject().empty());
    }

    bool Read() const { return _read.value_or(_letter.Read); }
    bool Claimed() const { return _claimed.value_or(_letter.Claimed); }
    bool IsUnread() const { return !Read() && !Claimed(); }

    void SetRead() { _read = true; }
    /// The server counts a claim before its answer is here, and that may never come. A fetch in between must not pass
    /// the gift off as granted.
    void SetClaimRequested() { _claimed = Claimed(); }
    void SetClaimedAndRead() { _claimed = _read = true; }

private:
    KorvaneServices::MailLetter _letter;
    std::optional<bool> _read;
    std::optional<bool> _claimed;
};

using LetterPtr = std::shared_ptr<LetterContainer>;

} // namespace Game
