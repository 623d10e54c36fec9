-- Tests the procedures with a replacement for Nakama's API. This shows which calls they make and what they decide, but
-- not the effect in Nakama. check.py tests a real server.
--
-- Usage: lua5.1 procedures.lua server/procedures
package.path = arg[1] .. "/?.lua"

local nk, rpc, before, after = {}, {}, {}, {}
local now, stored, members, said = 1000000, {}, {}, {}

function nk.register_rpc(deed, name) rpc[name] = deed end
function nk.register_req_before(deed, name) before[name] = deed end
function nk.register_req_after(deed, name) after[name] = deed end
function nk.register_rt_before(deed, name) before[name] = deed end
function nk.leaderboard_create() end
function nk.sql_exec() end
function nk.json_encode(value) return value end   -- tables are used in place of their JSON texts
function nk.json_decode(value) return value end
function nk.time() return now * 1000 end

local function place(object) return table.concat({object.collection, object.key, object.user_id}, "/") end
local function copy(map)
  local new = {}
  for name, value in pairs(map) do new[name] = value end
  return new
end
function nk.storage_read(wanted)
  local found = stored[place(wanted[1])]
  return {found and {value = copy(found.value), version = found.version}}
end
function nk.storage_write(objects)
  for _, object in ipairs(objects) do
    local old = stored[place(object)]
    local fits = object.version == nil or object.version == (old and old.version or "*")
    if not fits then error("Storage write rejected - version check failed.") end
    stored[place(object)] = {value = object.value, version = tostring({})}
  end
end

function nk.user_groups_list(user_id)
  local list = {}
  for group_id, states in pairs(members) do
    if states[user_id] then table.insert(list, {group = {id = group_id}, state = states[user_id]}) end
  end
  return list
end
function nk.group_users_list(group_id)
  local list = {}
  for user_id, state in pairs(members[group_id]) do table.insert(list, {user = {user_id = user_id}, state = state}) end
  return list
end
function nk.group_users_kick(group_id, users) for _, user_id in ipairs(users) do members[group_id][user_id] = nil end end
function nk.group_update(group_id) table.insert(said, "update " .. group_id) end
function nk.account_delete_id(user_id) table.insert(said, "delete " .. user_id) end
function nk.notification_send(user_id, _, _, code) table.insert(said, code .. " to " .. user_id) end
function nk.channel_message_send(channel, content, user_id, _, is_kept)
  table.insert(said, user_id .. " " .. content.type .. " in " .. channel .. (is_kept and " for ever" or ""))
end

package.loaded.nakama = nk
require("korvane")

local failed = 0
local function check(name, got, want)
  if got == want then return end
  failed = failed + 1
  print("FAILED " .. name .. "\n  expected " .. tostring(want) .. "\n  got      " .. tostring(got))
end
-- Returns the messages sent by the call, or its error.
local function does(deed, user_id, ...)
  said = {}
  local is_done, refusal = pcall(deed, {user_id = user_id, username = user_id}, ...)
  if not is_done then return type(refusal) == "table" and refusal[1] or refusal end
  return table.concat(said, ", ")
end
-- Executes the steps in the same order as Nakama.
local function join(user_id, group_id)
  local input = {group_id = group_id}
  local refusal = does(before.JoinGroup, user_id, input)
  if refusal ~= "" then return refusal end
  members[group_id][user_id] = members[group_id][user_id] or 3
  return does(after.JoinGroup, user_id, {}, input)
end

local mine = {gameId = "korvane", userId = "sara", updates = {weekly = 5}}
rpc.update_user_statistics({user_id = "sara"}, mine)
check("stored statistics are returned", rpc.get_user_statistics({user_id = "sara"}, mine).weekly, 5)
check("other players cannot read them", does(rpc.get_user_statistics, "omid", mine), "not your data")

local function update(updates)
  return rpc.update_user_statistics({user_id = "sara"}, {gameId = "korvane", userId = "sara", updates = updates})
end
local write = nk.storage_write
function nk.storage_write(objects)   -- another device sends an update between reading and writing
  nk.storage_write = write
  update({monthly = 7})
  write(objects)
end
local both = update({weekly = 6})
check("simultaneous updates are all stored", both.weekly .. " " .. tostring(both.monthly), "6 7")
function nk.storage_write() nk.storage_write = write; error("no space left", 0) end
check("other storage errors are returned", does(rpc.update_user_statistics, "sara", mine), "no space left")

members.clan = {sara = 0, lale = 2}
check("asking to join", join("omid", "clan"), "omid 10 in 3.clan..")
check("asking again", join("omid", "clan"), "")
check("withdrawing", does(before.LeaveGroup, "omid", {group_id = "clan"}), "omid 10 in 3.clan..")
check("withdrawing removes the request", members.clan.omid, nil)
check("a member leaves without a message", does(before.LeaveGroup, "lale", {group_id = "clan"}), "")
for _ = 2, 5 do join("omid", "clan"); members.clan.omid = nil end
check("asking for the sixth time in an hour", join("omid", "clan"), "Too many requests.")
now = now + 3600
check("asking after an hour", join("omid", "clan"), "omid 10 in 3.clan..")

local input = before.AddGroupUsers({user_id = "sara"}, {group_id = "clan", user_ids = {"omid", "nima"}})
check("only players with a join request are accepted", table.concat(input.user_ids, ","), "omid")
input = before.AddGroupUsers({user_id = "sara"}, {group_id = "clan", user_ids = {"nima"}})
check("players without a request are not accepted", input.user_ids, nil)
members.other = {nima = 2}
members.clan.nima = 3
input = before.AddGroupUsers({user_id = "sara"}, {group_id = "clan", user_ids = {"nima"}})
check("members of other clans are not accepted", input.user_ids, nil)
check("creating a second clan", does(before.CreateGroup, "nima", {}), "Leave your clan first.")
check("asking to join a second clan", join("nima", "clan"), "Leave your clan first.")

input = before.KickGroupUsers({user_id = "sara"}, {group_id = "clan", user_ids = {"omid", "omid", "reza", "lale"}})
nk.group_users_kick("clan", {"omid"})   -- Nakama does not remove everybody, such as other superadmins
check("only removed players are notified, once", does(after.KickGroupUsers, "sara", {}, input), "1001 to omid")

local active = {}
function nk.sql_query() return active end
local function suggest() return before.ListGroups({}, {name = "korvane_%", limit = 50}) end
check("a few clans are all suggested", suggest().name, "korvane_%")
for i = 1, 50 do active[i] = {edge_count = 7} end
check("of many clans, those with the size of an active one", suggest().members, 7)
check("a search by name stays as it is", before.ListGroups({}, {name = "korvane_w%"}).name, "korvane_w%")

check("dissolving a clan with other members", does(before.DeleteGroup, "sara", {group_id = "clan"}), "The group still has other members.")
check("metadata from a member", does(rpc.update_group_metadata, "lale", {group_id = "clan", metadata = "{}"}), "admin role required")
check("long metadata", does(rpc.update_group_metadata, "sara", {group_id = "clan", metadata = string.rep("x", 600)}), "Too much data.")
check("metadata from an admin", does(rpc.update_group_metadata, "sara", {group_id = "clan", metadata = "{}"}), "update clan")
check("deleting an account in a clan", does(rpc.delete_account, "lale"), "Leave your clan first.")
check("deleting an account without a clan", does(rpc.delete_account, "omid"), "delete omid")

local function say() return does(before.ChannelMessageSend, "lale", {}) end
for _ = 1, 10 do check("ten texts in ten seconds", say(), "") end
check("the eleventh text", say(), "Too many requests.")
now = now + 10
check("a text ten seconds later", say(), "")

os.exit(failed)
