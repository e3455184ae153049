#pragma once

namespace Lumeno {

enum class AdKind { Interstitial, Rewarded };

/// The game has shown an ad of its own making in place of the SDK's. The pauses after an ad begin, as after any other.
void NoteStandInAd(AdKind kind);

} // namespace Lumeno
