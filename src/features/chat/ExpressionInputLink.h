#pragma once
#include <string>

#include "network/modules/ChatLinks.h"

// A link that waits for its message to be sent. Meanwhile the player sees "[name]" in the input.
struct ExpressionInputLink {
  ChatLinkType _type = ChatLinkType::PlayerName;
  std::string _name{}, _charsColor{};  // the colour as "c10535"
  std::string _paraments{};            // what its kind needs: "IId=1001"
};
