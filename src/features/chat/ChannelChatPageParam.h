#pragma once

enum class ChatType {
  None = -1,
  Chanel_World,
  Chanel_Team,
  Chanel_System,
  Chanel_Union,
  Chanel_Current,
  Chanel_Radio,
  Chanel_Battle,
  Chanel_UF_Self,
  Chanel_UF_Both,
  Chanel_UF_System,
  Chanel_UF_All,
  Chanel_AutoChess,
  Contacter,
  PrivateGroup,
  Group,
  System,
  SmallSprite
};

// OpenPage("UIChannelPage", ChannelChatPageParam{.chatType = ChatType::Chanel_Team});
struct ChannelChatPageParam {
  ChatType chatType = ChatType::Chanel_World;  // the channel shown first
  int donotShowExpression = 0;                 // tabs that the page of expressions leaves out
  bool isCloseCameraTween = false;             // the view stays where it is
};
