#pragma once
#include "network/NetworkDriver.h"
#include "startup/login/AuthCredentials.h"

// Sends a command about an account. Its handler learns which credentials the server has judged, whatever the player
// has typed since.
template <class Owner>
void SendAccountCommand(const std::string& command, const Message& request, AuthCredentials credentials, Owner& owner,
                        void (Owner::*handler)(const JsonReply&, const AuthCredentials&),
                        bool silentServerError = false) {
  const Callback<void(const JsonReply&, const AuthCredentials&)> answer(&owner, handler);
  NetworkDriver::Instance().SendJsonHttp2(
      command, MessageText::ToJson(request), [=](const JsonReply& reply) { answer(reply, credentials); },
      silentServerError);
}
