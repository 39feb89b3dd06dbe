/*
 * Splits arbitrary bytes into socket frames and decodes each until one fails, then decodes the
 * whole input as an HTTP reply.
 */
#include "fuzz/FuzzedReader.h"
#include "network/transport/AES.h"
#include "network/transport/PacketHelper.h"
#include "protocol/PBConvert.h"
#include "protocol/scene.h"

// What comes over the socket and in HTTP replies.
using namespace PacketHelper;

static FuzzedReader frames(
    [](std::string_view bytes) {
      AES::sKey = "0123456789abcdef";
      static const SpecialCodes special("2057");
      std::string_view rest = bytes;
      while (const auto frame = FirstFrame(rest, special)) {
        if (!Bytes2ObjTcpSpecial(*frame)) break;
        // Moves past the decoded frame; without this the loop would find the same one forever.
        rest.remove_prefix(frame->bytes.size());
      }
      (void)Bytes2ObjHttp(bytes);
    },
    [] {
      AES::sKey = "0123456789abcdef";
      const std::string beat = PBConvert::toBytes(msg::SCHeartBeat{.serverTime = 1'700'000'000'000, .clientTime = 5});
      const std::string plain = *Obj2BytesTcpSpecial(false, 2007, beat);
      // Two frames in a row lead the search into the loop's second turn.
      return Samples{plain + plain, *Obj2BytesTcpSpecial(true, 2057, beat)};
    });
