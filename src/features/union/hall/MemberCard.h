#pragma once
#include "data/common/ChatMarkup.h"
#include "data/friends/FriendTabPageParams.h"
#include "protocol/union.h"

// President, vice president or member.
std::string UnionRankName(int unionPlayerType);

// Asks for the card of another member, which offers what the player may do with them. Nobody has one of their own.
void OpenMemberCard(const msg::Ref<msg::UnionMemberShowInfo>& member, FriendTabOpenType from, bool isTransferring);
