/*
 * Names the views of GroupChatTab, whose order matters: the tab computes a side page's slot from
 * the number.
 */
#pragma once

enum class GroupChatTabType { Chat, Set, InviteFriend };
