/*
 * Brings a fresh body and a kept text down the same way: into `Content`, then through the virtual
 * `ReadContent`.
 */
#include "KorvaneServices/Http/HttpResponseBase.h"

namespace KorvaneServices {

void HttpResponseBase::DeconstructMessage(const Engine::ReadSettings& settings)
{
    FillFromJSON(std::exchange(Message.body, {}), settings);
}

void HttpResponseBase::FillFromJSON(std::string content, const Engine::ReadSettings& settings)
{
    Content = std::move(content);
    ReadContent(settings);
}

void HttpResponseBase::ReadContentInto(const Engine::Type& type, void* optional,
                                       const Engine::ReadSettings& settings) const
{
    // Cleared first, so that a blank text leaves no result from an earlier reading.
    type.clear(optional);
    if (Content.find_first_not_of(" \t\r\n") != std::string::npos)
        Engine::ReadJson(Content, "The server's answer", type, optional, settings);
}

} // namespace KorvaneServices
