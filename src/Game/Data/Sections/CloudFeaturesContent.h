#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <string>

namespace Game {

struct MailContent {
    /// Of the letters that the server is asked for.
    int Version = 0;
    /// The popup opens by itself when letters wait…
    bool AutoShowEnabled = false;
    /// …once this segment of the main line is completed. Empty for from the start.
    std::string AutoShowAfterTutorialStep;
};
BOOST_DESCRIBE_STRUCT(MailContent, (), (Version, AutoShowEnabled, AutoShowAfterTutorialStep))

/// The section "CloudFeatures". The shipped text names no server and no key: a deployment brings them.
struct CloudFeaturesContent {
    std::string DevUri;
    /// The game server that the game connects to.
    std::string ProdUri;
    /// Never log it.
    std::string ServerKey;
    /// Where the server stores the saves.
    std::string Collection;
    bool SkipGameCenterConnect = false;
    /// Unless it is empty, it replaces the device's id when signing in.
    std::string CustomDeviceID;
    bool IsCloudSaveEnabled = false;
    /// The segment of the main line from which on the game is saved to the cloud.
    std::string SaveAfterTutorial;
    int SaveEachSeconds = 0;
    MailContent Mail;
};
BOOST_DESCRIBE_STRUCT(CloudFeaturesContent, (),
                      (DevUri, ProdUri, ServerKey, Collection, SkipGameCenterConnect, CustomDeviceID,
                       IsCloudSaveEnabled, SaveAfterTutorial, SaveEachSeconds, Mail))

} // namespace Game
