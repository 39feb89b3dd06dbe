#pragma once
#include "kit/game/Online.h"
#include "local_servers/SampleReplies.h"

// Logs the sample player in, as `./run` has them, at a server that knows the sample replies of every feature. All
// tables are there and all modules hear; there is no scene. Afterwards the test may tell the server otherwise:
//   GivenSamples();
//   server.Reply(msg::SCMails{});
//   sample::PlayerOf(server).Give(sample::Item(214011, 3));
void GivenSamples();
