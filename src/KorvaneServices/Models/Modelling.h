#pragma once

#include "KorvaneServices/Common/DeserializedOnce.h"
#include "KorvaneServices/Exceptions.h"

// A model is what a caller is handed of an answer: the record, with names and conveniences for the game. Where it would
// add nothing, it is the record itself. Its constructor takes a response's `Result`, and throws `ArgumentNullException`
// if what it needs is absent.

namespace KorvaneServices {

/// The arguments are those of the exception.
template <class T, class... Texts>
const T& Required(const std::optional<T>& value, Texts... nameAndMessage)
{
    if (!value)
        throw ArgumentNullException(nameAndMessage...);
    return *value;
}

template <class Model, class Record>
std::vector<Model> ModelsOf(const std::vector<Record>& records)
{
    std::vector<Model> models;
    for (const Record& record : records)
        models.emplace_back(record);
    return models;
}

} // namespace KorvaneServices
