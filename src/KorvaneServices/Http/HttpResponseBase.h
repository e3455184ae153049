#pragma once

#include "Engine/Core/Task.h"
#include "Engine/Net/HttpMessage.h"
#include "KorvaneServices/Common/Wire.h"

namespace KorvaneServices {

/// An answer of which only the status and the text are of interest, and the base of all others.
class HttpResponseBase {
public:
    HttpResponseBase() = default;
    HttpResponseBase(const HttpResponseBase&) = default;
    HttpResponseBase(HttpResponseBase&&) = default;
    HttpResponseBase& operator=(const HttpResponseBase&) = default;
    HttpResponseBase& operator=(HttpResponseBase&&) = default;
    virtual ~HttpResponseBase() = default;

    /// Moves the body of `Message` into `Content`, and reads it.
    virtual void DeconstructMessage(const Engine::ReadSettings& settings);

    /// Takes a text that was kept in place of the body.
    void FillFromJSON(std::string content, const Engine::ReadSettings& settings);

    /// Status, reason and headers.
    Engine::HttpResponse Message;
    std::string Content;

protected:
    virtual void ReadContent(const Engine::ReadSettings&) {}

    /// Leaves an optional empty for a blank text.
    void ReadContentInto(const Engine::Type& type, void* optional, const Engine::ReadSettings& settings) const;
};

using ResponseTask = Engine::Task<std::shared_ptr<HttpResponseBase>>;

/// An answer that is JSON of the shape `T`. For `std::string`, it is the text as it came.
template <class T>
class TypedResponse : public HttpResponseBase {
public:
    /// Absent if the body was empty, or JSON's null.
    std::optional<T> Result;

protected:
    void ReadContent(const Engine::ReadSettings& settings) override
    {
        if constexpr (std::is_same_v<T, std::string>)
            Result = Content;
        else
            ReadContentInto(Engine::TypeOf<std::optional<T>>(), &Result, settings);
    }
};

} // namespace KorvaneServices
