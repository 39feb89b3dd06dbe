#include <google/protobuf/descriptor.pb.h>
#include <google/protobuf/dynamic_message.h>
#include <google/protobuf/io/coded_stream.h>
#include <google/protobuf/io/zero_copy_stream_impl.h>
#include <google/protobuf/util/json_util.h>
#include <google/protobuf/util/message_differencer.h>
#include <gtest/gtest.h>

#include "protocol/Codec.h"
#include "protocol/Families.h"
#include "protocol/Filled.h"
#include "protocol/MessageText.h"

// The official library reads the same schema and has to agree about every message, byte for byte.
namespace {
namespace pb = google::protobuf;

struct Official {
  pb::DescriptorPool pool;
  pb::DynamicMessageFactory factory;

  Official() {
    std::ifstream file(MESSAGES);
    pb::FileDescriptorSet definition;
    EXPECT_TRUE(definition.ParseFromIstream(&file));
    EXPECT_TRUE(pool.BuildFile(definition.file(0)));
  }

  std::unique_ptr<pb::Message> Make(std::string_view name) {
    const auto* type = pool.FindMessageTypeByName("reference." + std::string(name));
    return std::unique_ptr<pb::Message>(factory.GetPrototype(type)->New());
  }

  static std::string Write(const pb::Message& message) {
    std::string bytes;
    pb::io::StringOutputStream stream(&bytes);
    pb::io::CodedOutputStream coded(&stream);
    message.SerializePartialToCodedStream(&coded);
    coded.Trim();
    return bytes;
  }
};

size_t DeclaredMessages() {
  size_t count = 0;
  for (const auto& file : std::filesystem::directory_iterator("schema/messages")) {
    std::ifstream lines(file.path());
    for (std::string line; std::getline(lines, line);) count += line.starts_with("message ");
  }
  return count;
}

TEST(Official, AgreesAboutEveryMessage) {
  Official official;
  size_t count = 0;
  for (auto family : messageFamilies) {
    for (const MessageClass* type : family) {
      ++count;
      Filler filler(type->id, Filler::Like::Edges);
      filler.depth = 2;
      const Message ours = filler.Make(*type);
      const std::string bytes = Codec::Write(*type, ours.Object());

      auto theirs = official.Make(type->name);
      ASSERT_TRUE(theirs->ParsePartialFromString(bytes)) << type->name;
      ASSERT_EQ(Official::Write(*theirs), bytes) << MessageText::Show(ours) << '\n' << theirs->ShortDebugString();

      auto again = Codec::Read(*type, bytes);
      ASSERT_TRUE(again) << again.error();
      ASSERT_EQ(Codec::Write(*type, again->Object()), bytes) << MessageText::Show(ours);

      // The same bytes could still be other fields: names and values have to agree too.
      auto named = official.Make(type->name);
      auto status = pb::util::JsonStringToMessage(MessageText::ToJson(ours), named.get());
      ASSERT_TRUE(status.ok()) << status.ToString() << '\n' << MessageText::ToJson(ours);
      ASSERT_TRUE(pb::util::MessageDifferencer::Equivalent(*named, *theirs)) << MessageText::ToJson(ours) << '\n'
                                                                             << theirs->ShortDebugString();
    }
  }
  EXPECT_EQ(count, DeclaredMessages());
}
}
