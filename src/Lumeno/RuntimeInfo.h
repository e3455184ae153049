#pragma once

#include <boost/describe.hpp>

#include <string>

namespace Lumeno {

struct RuntimeInfo {
    /// Of the SDK's native part.
    std::string version;
    /// The advertising id, and the id that the device has for this publisher.
    std::string idfa;
    std::string idfv;
    std::string deviceOs;
    std::string deviceModel;
    std::string language;
};
BOOST_DESCRIBE_STRUCT(RuntimeInfo, (), (version, idfa, idfv, deviceOs, deviceModel, language))

} // namespace Lumeno
