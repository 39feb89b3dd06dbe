#pragma once

struct UIPlayerInfoMenu;

// What a press on a button of a player's card does, by `FriendTabBtnType`.
void ActOnCard(int button, const UIPlayerInfoMenu& other);
