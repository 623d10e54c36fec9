-- Procedures and rules that the game adds to Nakama. Nakama loads this module when it starts. server/accounts
-- implements the same behaviour for korvane_server and for games without a server.
local nk = require("nakama")
local title_data = require("title_data")

local function object(map)           -- an empty Lua table could also be encoded as an array
  if next(map) == nil then return "{}" end
  return nk.json_encode(map)
end

local function read(collection, key, user_id)
  local found = nk.storage_read({{collection = collection, key = key, user_id = user_id}})
  return found[1] and found[1].value or {}
end

local function owner(context, request)
  if not context.user_id or request.userId ~= context.user_id then
    error({"not your data", 7})
  end
  return context.user_id
end

local function role(user_id, group_id)   -- 0 superadmin, 1 admin, 2 member, 3 asked, nil outside
  for _, entry in ipairs(nk.user_groups_list(user_id)) do
    if entry.group.id == group_id then return entry.state end
  end
end

local function is_elsewhere(user_id, group_id)   -- whether the user is a member of any clan other than this one
  for _, entry in ipairs(nk.user_groups_list(user_id)) do
    if entry.state < 3 and entry.group.id ~= group_id then return true end
  end
end

-- Rate limit: fails after `most` calls within `seconds`. If two calls arrive at the same time, one of them fails as
-- well.
local function spend(user_id, thing, most, seconds)
  local found = nk.storage_read({{collection = "limits", key = thing, user_id = user_id}})[1]
  local spent, now = found and found.value, nk.time() / 1000
  if not spent or now >= spent.ends then spent = {taken = 0, ends = now + seconds} end
  if spent.taken >= most then error({"Too many requests.", 8}) end
  nk.storage_write({{collection = "limits", key = thing, user_id = user_id, permission_read = 0, permission_write = 0,
                     value = {taken = spent.taken + 1, ends = spent.ends}, version = found and found.version or "*"}})
end

-- Adds the updates to the stored data and returns all of it. Two devices of a player can send updates at the same time.
-- If the data has changed since it was read, it is read again, so that no update is lost.
local function merge(context, payload, collection)
  local request = nk.json_decode(payload)
  local user_id = owner(context, request)
  for _ = 1, 10 do
    local found = nk.storage_read({{collection = collection, key = request.gameId, user_id = user_id}})[1]
    local map = found and found.value or {}
    for name, value in pairs(request.updates or {}) do map[name] = value end
    local stored, reason = pcall(nk.storage_write, {{collection = collection, key = request.gameId, user_id = user_id,
                                                     value = map, permission_read = 1, permission_write = 0,
                                                     version = found and found.version or "*"}})
    if stored then return object(map) end
    -- Strings have no methods in Nakama.
    if not string.find(tostring(reason), "version check failed", 1, true) then error(reason, 0) end
  end
  error({"Too many requests.", 8})
end

nk.register_rpc(function() return nk.json_encode(title_data) end, "get_title_data")

nk.register_rpc(function(context, payload)
  local request = nk.json_decode(payload)
  return object(read("userdata", request.gameId, owner(context, request)))
end, "get_user_Data")

nk.register_rpc(function(context, payload)
  local request = nk.json_decode(payload)
  return object(read("statistics", request.gameId, owner(context, request)))
end, "get_user_statistics")

nk.register_rpc(function(context, payload) return merge(context, payload, "userdata") end, "update_user_Data")
nk.register_rpc(function(context, payload) return merge(context, payload, "statistics") end, "update_user_statistics")

nk.register_rpc(function(context, payload)
  local request = nk.json_decode(payload)
  if (role(context.user_id, request.group_id) or 3) > 1 then error({"admin role required", 7}) end
  -- Every list of clans contains the metadata of all of them.
  if #request.metadata > 512 then error({"Too much data.", 8}) end
  nk.group_update(request.group_id, nil, nil, nil, nil, nil, nil, nil, nk.json_decode(request.metadata), nil)
end, "update_group_metadata")

nk.register_rpc(function(context)
  if not context.user_id then error({"not your account", 7}) end
  if is_elsewhere(context.user_id) then error({"Leave your clan first.", 7}) end   -- the old clan might lose its last captain
  nk.account_delete_id(context.user_id, false)
end, "delete_account")

for name, reset in pairs({weekly = "0 0 * * 5", monthly = "0 0 1 * *", global = ""}) do
  nk.leaderboard_create("korvane_" .. name, false, "desc", "set", reset ~= "" and reset or nil, {})
end

-- Reduces the users in a request to those that meet the condition, without duplicates.
local function only(input, holds)
  local users, known = {}, {}
  for _, user_id in ipairs(input.user_ids or {}) do
    if not known[user_id] and holds(user_id) then table.insert(users, user_id) end
    known[user_id] = true
  end
  input.user_ids = next(users) and users or nil   -- an empty table would be encoded as {}, which is an error
  return input
end

-- Notifies users who were kicked or whose join request was rejected, which Nakama does not do. Requests are filtered
-- first, so that nobody else can be sent such a notification.
nk.register_req_before(function(context, input)
  return only(input, function(user_id) return role(user_id, input.group_id) end)
end, "KickGroupUsers")

nk.register_req_after(function(context, output, input)
  for _, user_id in ipairs(input.user_ids or {}) do
    if not role(user_id, input.group_id) then
      nk.notification_send(user_id, "Removed from the clan", {group_id = input.group_id}, 1001, context.user_id, false)
    end
  end
end, "KickGroupUsers")

nk.register_rt_before(function(context, message)
  spend(context.user_id, "texts", 10, 10)
  return message
end, "ChannelMessageSend")

-- Joins the chat invisibly. The game does not need presence events, and very large numbers of them break the
-- connections of the other members. Only clans have a chat: a direct one would notify any player of each attempt.
nk.register_rt_before(function(context, message)
  if message.channel_join.type ~= 3 then return end
  message.channel_join.hidden = true
  return message
end, "ChannelJoin")

-- Returning nothing disables a call. The game does not use these, and others could be flooded with them.
nk.register_rt_before(function() end, "ChannelMessageUpdate")
nk.register_req_before(function() end, "AddFriends")

-- Players can store any data of their own, but must not replace the counters of `spend`.
nk.register_req_before(function(context, input)
  for _, object in ipairs(input.objects or {}) do
    if object.collection == "limits" then return end
  end
  return input
end, "WriteStorageObjects")

-- Tells clients in the chat to fetch the list of members again. Not stored, because the history is limited.
local function report_request(context, group_id)
  nk.channel_message_send("3." .. group_id .. "..", {type = 10}, context.user_id, context.username, false)
end

-- The history contains texts, and an event for each user who joins or leaves. Games read 100 entries, so only the newest
-- `most` of each kind are kept: old ones would fill the database, and events must not displace texts. The table belongs to
-- Nakama. After an upgrade, check.py tells whether this still works.
local function shorten_history(group_id, most)
  for _, kind in ipairs({"code < 3", "code >= 3"}) do
    local history = "FROM message WHERE stream_mode = 3 AND stream_subject = $1 AND " .. kind
    nk.sql_exec("DELETE " .. history .. " AND id NOT IN (SELECT id " .. history ..
      " ORDER BY create_time DESC LIMIT " .. most .. ")", {group_id})
  end
end

-- The game suggests some of the clans that it finds without a search text. Nakama would always find the same ones, which
-- have not changed for a long time. Its lists by size start with the latest changes, so use the size of an active clan.
nk.register_req_before(function(context, input)
  if input.name ~= "korvane_%" then return input end
  local active = nk.sql_query([[SELECT edge_count FROM groups WHERE edge_count < max_count
    ORDER BY disable_time DESC, update_time DESC LIMIT 50]], {})
  return #active < 50 and input or {limit = 10, members = active[math.random(50)].edge_count}
end, "ListGroups")

-- Nakama allows players to be in several clans.
nk.register_req_before(function(context, input)
  if is_elsewhere(context.user_id) then error({"Leave your clan first.", 7}) end
  return input
end, "CreateGroup")

-- Notifies the clan of a join request only once. This must be checked before the request, because afterwards it always
-- exists.
nk.register_req_before(function(context, input)
  if is_elsewhere(context.user_id, input.group_id) then error({"Leave your clan first.", 7}) end
  local before = role(context.user_id, input.group_id)
  if not before then spend(context.user_id, "joined " .. input.group_id, 5, 3600) end
  nk.storage_write({{collection = "limits", key = "asked", user_id = context.user_id, value = {before = before == 3},
                     permission_read = 0, permission_write = 0}})
  return input
end, "JoinGroup")

nk.register_req_after(function(context, output, input)
  if role(context.user_id, input.group_id) == 3 and not read("limits", "asked", context.user_id).before then
    report_request(context, input.group_id)
  end
  shorten_history(input.group_id, 50)
end, "JoinGroup")

-- When a join request is withdrawn, Nakama would report that the user has left the clan. When one is rejected, it
-- reports nothing.
nk.register_req_before(function(context, input)
  if role(context.user_id, input.group_id) == 3 then
    nk.group_users_kick(input.group_id, {context.user_id})
    report_request(context, input.group_id)
  end
  return input   -- leaving a clan without being a member does nothing
end, "LeaveGroup")

nk.register_req_after(function(context, output, input) shorten_history(input.group_id, 50) end, "LeaveGroup")

-- The game dissolves a clan when its last captain leaves. Only here is it certain that nobody has joined in the
-- meantime.
nk.register_req_before(function(context, input)
  local inside = 0
  for _, entry in ipairs(nk.group_users_list(input.group_id)) do
    if entry.state < 3 then inside = inside + 1 end
  end
  if inside > 1 and role(context.user_id, input.group_id) == 0 then error({"The group still has other members.", 3}) end
  return input   -- Nakama rejects users who are not superadmins
end, "DeleteGroup")

nk.register_req_after(function(context, output, input) shorten_history(input.group_id, 0) end, "DeleteGroup")

-- In Nakama, admins can add any user to their clan. Here, only users with a join request can be added.
nk.register_req_before(function(context, input)
  return only(input, function(user_id) return role(user_id, input.group_id) == 3 and not is_elsewhere(user_id) end)
end, "AddGroupUsers")
