/*
 * Registers five benchmarks for each listed message: encoding and decoding with Codec, the same
 * with the generated protobuf class, and decoding into an arena. All of them get their input from
 * the same Filler call written out by Codec, so both sides work on the same kind of bytes, and
 * this preparation stays outside the timed loops. Registration happens while the static variables
 * at the end are initialized.
 */
#include <benchmark/benchmark.h>
#include <google/protobuf/arena.h>

#include "protocol/Codec.h"
#include "protocol/Filled.h"
#include "protocol/OpDefine.h"
#include "shapes.pb.h"

// Encoding and decoding, next to the official library with classes generated for the same messages.
namespace {

void Encode(benchmark::State& state, int32_t id) {
  const MessageClass& type = *MessageClass::Find(id);
  std::string bytes = Codec::Write(type, Filler(7, Filler::Like::Server).Make(type).Object());
  // The message is read back from its bytes, so the loop encodes one that came out of decoding,
  // not the one that Filler built.
  Message message = Codec::Read(type, bytes).value();
  for (auto _ : state) benchmark::DoNotOptimize(Codec::Write(type, message.Object()));
  state.counters["bytes"] = bytes.size();
}

void Decode(benchmark::State& state, int32_t id) {
  const MessageClass& type = *MessageClass::Find(id);
  std::string bytes = Codec::Write(type, Filler(7, Filler::Like::Server).Make(type).Object());
  for (auto _ : state) benchmark::DoNotOptimize(Codec::Read(type, bytes));
}

template <class T>
void EncodeReference(benchmark::State& state, int32_t id) {
  const MessageClass& type = *MessageClass::Find(id);
  T message;
  // The partial calls don't insist on required fields, so a message that lacks some is still
  // parsed and written.
  message.ParsePartialFromString(Codec::Write(type, Filler(7, Filler::Like::Server).Make(type).Object()));
  for (auto _ : state) benchmark::DoNotOptimize(message.SerializePartialAsString());
}

template <class T>
void DecodeReference(benchmark::State& state, int32_t id) {
  const MessageClass& type = *MessageClass::Find(id);
  std::string bytes = Codec::Write(type, Filler(7, Filler::Like::Server).Make(type).Object());
  for (auto _ : state) {
    // A new message each round, so allocating and freeing it is part of the time, as it is for the
    // result of Codec::Read.
    auto message = std::make_unique<T>();
    message->ParsePartialFromString(bytes);
    benchmark::DoNotOptimize(message);
  }
}

template <class T>
void DecodeArena(benchmark::State& state, int32_t id) {
  const MessageClass& type = *MessageClass::Find(id);
  std::string bytes = Codec::Write(type, Filler(7, Filler::Like::Server).Make(type).Object());
  for (auto _ : state) {
    // The arena lives for one round. It owns the message, which must not be deleted, and its
    // release is timed too.
    google::protobuf::Arena arena;
    auto* message = google::protobuf::Arena::CreateMessage<T>(&arena);
    message->ParsePartialFromString(bytes);
    benchmark::DoNotOptimize(message);
  }
}

// A second thread makes shared pointers count as they do in the client.
std::jthread second([](std::stop_token stop) {
  while (!stop.stop_requested()) std::this_thread::sleep_for(std::chrono::milliseconds(50));
});

template <class T>
bool Add(const char* name, int32_t id) {
  auto add = [&](const char* kind, auto run) {
    benchmark::RegisterBenchmark(fmt::format("{}/{}", name, kind).c_str(), run, id);
  };
  add("encode", Encode);
  add("encode-official", EncodeReference<T>);
  add("decode", Decode);
  add("decode-official", DecodeReference<T>);
  add("decode-official-arena", DecodeArena<T>);
  return true;
}

// The variable exists only so that Add runs at start-up. NAME serves as the benchmark's name, the
// generated class and the constant with the id, so it has to exist in both namespaces.
#define SHAPE(NAME) [[maybe_unused]] bool NAME = Add<reference::NAME>(#NAME, OpDefine::NAME);
SHAPE(SCHeartBeat)
SHAPE(CSPlayerLogin)
SHAPE(SCSceneObjectMove)
SHAPE(SCSceneObjectAppear)
SHAPE(SCPushChannelChat)
SHAPE(SCGetMailList)
SHAPE(SCGetTaskList)
SHAPE(SCGetShopItemList)
SHAPE(SCKVInfo)
SHAPE(SCGetContacters)
SHAPE(SCPlayerInfo)
SHAPE(SCFightUnitAction)
}
