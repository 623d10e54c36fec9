#pragma once

#include "backend/records.h"
#include "clans/records.h"
#include "ecs/marks.h"

// A clan is a group of the social service, and has its id. One component a line, as a table.
// clang-format off

// Clans.
struct Clan { std::string clanId; static constexpr auto findOneBy = &Clan::clanId; };
struct NakamaClanEntity { NakamaGroup value; };
struct ClanName { std::string value; };                     // without the game's prefix
struct ClanDescription { std::string value; };
struct ClanBadge { std::string value; };                    // the picture's place in the list, from "0"
struct ClanCapacity { int value; };
struct ClanMemberCount { int value; };
struct ClanRequiredLevel { std::string value; };
struct ClanMetaData { std::string value; };                 // JSON
struct Province { std::string value; };                     // two digits
struct OpenClan {};                                         // anyone may join
struct NakamaPendingJoinClan {};
struct MyClan {};
struct NakamaNoClan {};
struct ClanRoles { std::vector<std::string> values; };

// Members.
struct ClanMember {};
struct ClanId { std::string value; static constexpr auto findAllBy = &ClanId::value; };
struct State { RolesEnum value; };
struct NakamaUser { data::NakamaUser value; };
struct NakamaAvatar { std::string value; };                 // the player's profile, as JSON
struct ClanMemberOnline {};
struct ClanMemberStatistics { int value; };
struct MyClanMember {};
struct SelfClanMember {};
struct ClickedClanMember {};

// Messages.
struct ClanMessage {};
struct ClanMessageContent { MessageContent value; };
struct ClanTextMessage { std::string value; };
struct BadWord {};
struct ClanMessageDate { std::string value; };
struct ClanMessageSender { std::string value; };
struct ClanMessageView { std::string value; };
struct NakamaSenderId { std::string value; };
struct NakamaMessageId { std::string value; };
struct MyClanMessage {};
struct ClickedClanMemberMessage {};

// The screens of clans.
struct OpenClanPage {};
struct ViewClanInfo {};
struct ShowClanLoading {};
struct HideAllClanTooltips : Message {};
struct RequestShowSuggestedClanInSearch {};
struct RequestInstanciateClanMembers : Momentary {};

// Loading.
struct RequestLoadMyClan {};
struct RequestLoadClans : Message {};
struct RequestLoadClanMembers {};
struct RefreshClanMembers : Momentary {};
struct ClanMemberLoaded : Momentary {};
struct RequestLoadClanMembersStatistics : Message { std::vector<std::string> values; };     // user ids
struct RequestSuggestedClan : Message {};
struct ResutlSuggestedClan { std::vector<NakamaGroup> value; };
struct RequestGetGroupsByName : Message { std::string value; };
struct ResultGetGroupsByName { std::vector<NakamaGroup> value; };

// Founding, joining and leaving a clan.
struct SuccessPayForCreateClan : Message {};
struct RequestCreateClan : Message {};
struct RequestJoinGroup : Message { std::string value; };
struct ResultJoinGroup {};
struct RequestLeaveGroup : Message {};
struct ResultLeaveGroup {};

// What a clan's leaders do, asked for on a member or on a message of one who wants to join.
struct RequestAddUserToGroup : Momentary {};
struct ResultAddUserToGroup { std::string userId; };
struct RequestKickGroupUser : Momentary {};
struct ResultKickMember { std::string userId; };
struct RequestPromoteGroupUser : Momentary {};
struct RequestDemoteGroupUser : Momentary {};

// The chat.
struct Nakama {};
struct NakamaClanChat { NakamaChannel value; };
struct JoinedChatClan { NakamaChannel value; };
struct RequestJoinChatClan : Message {};
struct RequestListChannelMessages : Message { std::string groupId; };
struct ResultListChannelMessages { std::vector<NakamaChannelMessage> value; };
struct RequestSendMessage : Momentary { std::string groupId; };
struct ResultSendMessage { NakamaChannelMessage value; };
struct RequestRemoveClanMessage : Momentary {};
struct NakamaRecievedChannelMessage : Message { NakamaChannelMessage value; };
struct NakamaReceivedStatusPresence : Message { NakamaStatusPresenceEvent value; };
