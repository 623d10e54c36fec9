#include "online/room_properties.h"

#include "app/app.h"
#include "match/rules.h"
#include "online/realtime/client.h"

void SetRoomProperties(App& app, std::string_view key, std::string_view value)
{
    app.realtime.SetRoomProperties({{std::string(key), std::string(value)}});
}

const std::string* GetRoomProperty(const App& app, std::string_view key)
{
    const realtime::Room* room = app.realtime.CurrentRoom();
    return room ? room->properties.Find(key) : nullptr;
}

bool SpeaksForRoom(const App& app) { return app.realtime.IsOwner() && !IsRestoring(app.game); }
