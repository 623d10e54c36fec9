#pragma once

#include "ecs/index.h"
#include "ecs/marks.h"

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <string_view>
#include <type_traits>
#include <utility>

using ComponentId = std::uint16_t;

/// Maximum number of component types in a program. The program aborts at startup if there are more.
constexpr ComponentId MaxComponents = 1024;

/// Describes a component type at run time. The entity core stores values by type number and size, without templates.
class ComponentType {
public:
    using Move = void (*)(void* to, void* from);
    using Destroy = void (*)(void* value);
    using MakeIndex = std::unique_ptr<Index> (*)();

    ComponentType(std::string_view name, std::size_t size, bool isMessage, Move move, Destroy destroy,
                  MakeIndex makeIndex);

    std::string_view name;
    std::size_t size; ///< 0 for a flag
    bool isMessage;   ///< its entity is destroyed at the end of the frame
    Move move;
    Destroy destroy;
    MakeIndex makeIndex; ///< null unless entities can be looked up by a field of the component
    ComponentId id;
};

template <class T>
concept Flag = std::is_empty_v<T>;

namespace detail {

/// Extracts "Turn" from a compiler's "... [with T = board::Turn; ...]".
constexpr std::string_view Unqualified(std::string_view signature, std::string_view parameter)
{
    std::string_view name = signature.substr(signature.find(parameter) + parameter.size());
    name = name.substr(0, name.find_first_of(";]"));
    const auto scope = name.rfind("::");
    return scope == name.npos ? name : name.substr(scope + 2);
}

template <class T>
constexpr std::string_view NameOf()
{
    return Unqualified(__PRETTY_FUNCTION__, "T = ");
}

template <auto value>
constexpr std::string_view NameOfValue()
{
    return Unqualified(__PRETTY_FUNCTION__, "value = ");
}

template <class T>
ComponentType Describe()
{
    static_assert(alignof(T) <= alignof(std::max_align_t));
    constexpr bool isMessage = std::derived_from<T, Message>;
    ComponentType::MakeIndex makeIndex = nullptr;
    if constexpr (Indexed<T>)
        makeIndex = [] { return MakeIndexOf<T>(); };
    if constexpr (Flag<T>)
        return {NameOf<T>(), 0, isMessage, nullptr, nullptr, nullptr};
    else
        return {NameOf<T>(),
                sizeof(T),
                isMessage,
                [](void* to, void* from) { new (to) T(std::move(*static_cast<T*>(from))); },
                [](void* value) { static_cast<T*>(value)->~T(); },
                makeIndex};
}

/// Creates a component from the values of its fields. The base class `Message` takes no value.
template <class T, class... Values>
T Make(Values&&... values)
{
    if constexpr (sizeof...(Values) == 1 && (std::same_as<std::remove_cvref_t<Values>, T> && ...))
        return T(std::forward<Values>(values)...);
    else if constexpr (std::derived_from<T, Message>)
        return T(Message{}, std::forward<Values>(values)...);
    else
        return T(std::forward<Values>(values)...);
}

} // namespace detail

/// The description of component T. Its number is assigned before `main` runs.
template <class T>
inline const ComponentType componentType = detail::Describe<T>();
