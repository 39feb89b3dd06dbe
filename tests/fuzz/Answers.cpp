/*
 * Feeds arbitrary bytes as JSON to the readers of SDK answers and social zone replies. The results
 * are dropped, since the search is only for input that makes a reader crash.
 */
#include "features/social_zone/client/ZoneReply.h"
#include "fuzz/FuzzedReader.h"
#include "network/http/JsonHttpManager.h"
#include "platform/sdk/SdkAnswers.h"
#include "protocol/social_zone.h"

// JSON of the services around the game.
static FuzzedReader answers(
    [](std::string_view bytes) {
      const std::string json(bytes);
      (void)SdkResult::Read(json);
      (void)ReadTexts(json);
      const JsonReply reply{.success = true, .data = json};
      (void)ZoneReply::Read<std::vector<int64_t>>(reply);
      (void)ZoneReply::Read<msg::Ref<msg::SCRecvBlogs>>(reply);
      (void)ZoneReply::Read<std::vector<msg::Ref<msg::SimpleUserInfo>>>(reply);
    },
    [] {
      // Valid samples for several shapes: an SDK answer, a page of blogs, a list of users and a
      // list of numbers.
      return Samples{
          R"({"action": 1101, "data": {"status": "success", "data": {"a": "b"}, "common": {}, "extra": {}}})",
          R"({"maxPage":2,"blogs":[{"blogId":1,"ownerUserInfo":{"name":"a"},"blogContent":{"images":["b"]}}]})",
          R"([{"userId":1,"name":"b"},{"userId":2}])", "[1,2,3]"};
    });
