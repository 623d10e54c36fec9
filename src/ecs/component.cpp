#include "ecs/component.h"

#include "ecs/component_types.h"
#include "ecs/entity.h"

#include <cstdio>
#include <cstdlib>

std::vector<const ComponentType*>& ComponentTypes()
{
    static std::vector<const ComponentType*> types;
    return types;
}

ComponentType::ComponentType(std::string_view name, std::size_t size, bool isMessage, Move move, Destroy destroy,
                             MakeIndex makeIndex)
    : name(name),
      size(size),
      isMessage(isMessage),
      move(move),
      destroy(destroy),
      makeIndex(makeIndex),
      id(static_cast<ComponentId>(ComponentTypes().size()))
{
    if (id == MaxComponents) {
        std::fputs("Too many component types; raise MaxComponents\n", stderr);
        std::abort(); // an exception thrown before main cannot be caught
    }
    ComponentTypes().push_back(this);
}
