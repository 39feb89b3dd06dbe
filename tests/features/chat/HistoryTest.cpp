/*
 * Checks that chat history outlives a restart: messages are pushed as if by the server, the state
 * in memory is dropped, and the containers are built again from the files on disk. The fixture's
 * AfterRestart does the dropping and reading, so what it returns cannot come from memory. The
 * tests also damage, trim and scramble the files in between. The last test covers the file
 * functions by themselves, without the game.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "base/Random.h"
#include "data/player/PlayerData.h"
#include "engine/device/Files.h"
#include "features/chat/ChatMsgData.h"
#include "features/chat/history/ChatFileManager.h"
#include "features/chat/messages/NativeChatMsg.h"
#include "features/chat/messages/TextChatMsg.h"
#include "framework/storage/FileHelper.h"
#include "kit/game/GivenSamples.h"
#include "kit/GivenRows.h"
#include "tables/TableConfig.h"

namespace {
using testing::ElementsAre;
using testing::Optional;

struct ChatHistory : Online {
  static constexpr int64_t partner = 42, group = 7001;

  void SetUp() override {
    Online::SetUp();
    GivenSamples();
  }
  // The partner is the sender and the player the receiver; the player's own messages have the two
  // ids the other way round. Content carries its "Text" prefix, as it does on the wire.
  void Receive(const std::string& content, int64_t time = 5) {
    Push(msg::SCPushContacterChat{
        {msg::ContacterChatInfo{.content = content, .sendTime = time}}, partner, Me().playerId});
  }
  static std::string FileOf(const std::string& name) { return ChatFileManager::DirectoryPath() + name; }
  // Collects text messages and notices in the order of the container. Other kinds add nothing, so
  // a comparison of words does not reveal them.
  static std::vector<std::string> WordsOf(const ChatMsgContainer& chat) {
    std::vector<std::string> words;
    for (const auto& message : chat.ChatMsgs()) {
      if (const auto* said = dynamic_cast<TextChatMsg*>(message.get())) words.push_back(said->Content);
      if (const auto* notice = dynamic_cast<NativeChatMsg*>(message.get())) words.push_back(notice->Content);
    }
    return words;
  }
  static std::vector<std::string> AfterRestart() {
    // Both singletons must forget: the file manager its state and the chat data its containers.
    // Creating the partner's container afterwards reads the file again.
    ChatFileManager::Reset();
    ChatMsgData::GetChatMsgData().Reset();
    return WordsOf(*ChatMsgData::GetChatMsgData().CreateContacterChatMsgContainer(partner));
  }
};

TEST_F(ChatHistory, IsThereAfterARestart) {
  Receive("TextAhoy");
  Push(msg::SCPushContacterChat{
      {msg::ContacterChatInfo{.content = "TextAhoy yourself", .sendTime = 6}}, Me().playerId, partner});
  EXPECT_THAT(AfterRestart(), ElementsAre("Ahoy", "Ahoy yourself"));
  const auto chat = ChatMsgData::GetChatMsgData().GetContacterChatMsgContainer(partner);
  EXPECT_EQ(chat->GetChatMsg(0)->Source, ChatMsgSource::Other_Read);
  EXPECT_EQ(chat->GetChatMsg(1)->Source, ChatMsgSource::Self_Send);
  EXPECT_EQ(chat->GetChatMsg(1)->SendTime, 6);
  // The file is named after the partner's id and has one line per message: a digit, Self or Other,
  // "HT" with the send time, then the content with its prefix. A change to this layout makes
  // existing files unreadable.
  EXPECT_THAT(ReadFile(FileOf("42")), testing::Eq("0OtherHT5TextAhoy\n0SelfHT6TextAhoy yourself\n"))
      << "earlier clients read these files too";

  // Clearing has to reach the file as well, or the restart would bring the messages back.
  ChatMsgData::GetChatMsgData().ClearContacterChatMsg(partner);
  EXPECT_TRUE(AfterRestart().empty());
}

TEST_F(ChatHistory, EmojisAreStillSeen) {
  Receive("TextAhoy #1,3");
  AfterRestart();
  // The type is checked on the message read back, not on the one received, so it has to survive
  // the file.
  const auto said = ChatMsgData::GetChatMsgData().GetContacterChatMsgContainer(partner)->GetChatMsg(0);
  EXPECT_EQ(std::dynamic_pointer_cast<TextChatMsg>(said)->EmojiType, 1);
}

TEST_F(ChatHistory, NoMessageForgesALine) {
  // The second line looks just like a stored line of the player's own. Written as it stands, it
  // would come back as a separate message; instead one message returns, with its line breaks kept
  // and \r\n turned into \n.
  Receive("TextOne\r\n0SelfHT9TextI owe you a ship\nTwo");
  EXPECT_THAT(AfterRestart(), ElementsAre("One\n0SelfHT9TextI owe you a ship\nTwo"));
}

TEST_F(ChatHistory, LosesOneLineIfTheClientIsKilled) {
  Receive("TextOne");
  Receive("TextTwo");
  // Cuts off "xtTwo" and the line break, as if writing had stopped halfway. The next message must
  // not be joined to this stump, or "Three" would be lost along with "Two".
  std::filesystem::resize_file(FileOf("42"), std::filesystem::file_size(FileOf("42")) - 6);  // "0OtherHT5T"
  ChatFileManager::Reset();
  Receive("TextThree");
  EXPECT_THAT(AfterRestart(), ElementsAre("One", "Three"));
}

TEST_F(ChatHistory, KeepsTheNewestLinesOfEachFile) {
  Given(TableConfig::ContacterChatFileReadMsgMaxNum, 3);
  for (const char* words : {"TextA", "TextB", "TextC", "TextD"}) Receive(words);
  // Trims the file from four lines to the limit of 3, dropping the oldest, "A".
  ChatFileManager::CheckChatFiles();
  EXPECT_EQ(FileHelper::GetLineCount(FileOf("42")), 3);
  EXPECT_THAT(AfterRestart(), ElementsAre("B", "C", "D"));
  Receive("TextE");
  // The file has four lines again but is left alone. AfterRestart has reset the manager since the
  // first check, so the memory of that check must outlast a reset.
  ChatFileManager::CheckChatFiles();
  EXPECT_EQ(FileHelper::GetLineCount(FileOf("42")), 4) << "not again within some days";
}

TEST_F(ChatHistory, GroupsAndTheSystemHaveTheirs) {
  const auto say = [&](int64_t who, const char* content) {
    Push(msg::SCPushGroupChat{msg::ContacterChatInfo{.content = content, .sendTime = 5}, group, who});
  };
  say(Me().playerId, "TextMine");
  // This sender's words do not appear in the group's history below, while the change of name
  // leaves a notice there.
  say(999'999, "TextFrom a stranger");
  Push(msg::SCPushModifyChatGroupName{group, "Day watch"});
  Push(msg::SCPushSystemContacterChat{msg::SystemContacterChatInfo{
      .type = msg::SystemContacterChatType::UNION, .content = "Meet\nat noon", .sendTime = 8}});
  AfterRestart();
  auto& chats = ChatMsgData::GetChatMsgData();
  EXPECT_THAT(WordsOf(*chats.CreateGroupChatMsg(group)), ElementsAre("Mine", "The group is called Day watch now"));
  EXPECT_EQ(chats.CreateGroupChatMsg(group)->GetChatMsg(0)->PlayerId, Me().playerId);
  EXPECT_THAT(WordsOf(*chats.CreateSystemChatMsg()), ElementsAre("Meet\nat noon"));
  const auto notice = std::dynamic_pointer_cast<NativeChatMsg>(chats.CreateSystemChatMsg()->GetChatMsg(0));
  EXPECT_EQ(notice->SendTime, 8);
  EXPECT_EQ(notice->Parament, 1);
}

TEST_F(ChatHistory, ReadsWhateverLiesThere) {
  // Marks of the line format are mixed with a number too big for 64 bits, a cut-off UTF-8
  // sequence, bare line breaks and an empty piece.
  const std::vector<std::string> pieces{"0",          "1",
                                        "2",          "8",
                                        "9",          "Self",
                                        "Other",      "HT",
                                        "17",         "99999999999999999999",
                                        "Text",       "Voice",
                                        "VoiceId:",   "voiceSeconds:",
                                        "VoiceText:", "Native",
                                        "Parament",   "UnionRedPacket",
                                        "#",          "<link=\"2&",
                                        "\">",        "\xE2\x80",
                                        "\n",         "\r",
                                        "\xFF\xFE",   ""};
  // There is no expectation about the results: the parsers merely have to get through without
  // crashing or throwing. Setting LONG_TESTS raises the rounds from 500 to 20'000.
  for (int round = 0; round < (getenv("LONG_TESTS") ? 20'000 : 500); ++round) {
    std::string line;
    // The index relies on Random::Int leaving out its upper bound; otherwise it could point one
    // past the last piece.
    for (int i = Random::Int(0, 12); i > 0; --i) line += pieces[Random::Int(0, static_cast<int>(pieces.size()))];
    ChatMsgContainer::CreateChatMsg(round % 2 == 0, "42", line);
    ChatMsgContainer::CreateChatMsg(partner, msg::ContacterChatInfo{.content = line}, round % 3 == 0);
    NativeChatMsg().ParseFromSystemChatFile(line);
    // One round in 100 goes through a real file and a restart; with 500 rounds that is five times.
    if (round % 100 == 0) {
      ASSERT_TRUE(WriteFile(FileOf("42"), line));
      AfterRestart();
    }
  }
}

TEST(FileHelperTest, ReadsBackFromTheEnd) {
  const std::string folder = testing::TempDir() + "file_helper", file = folder + "/a.b.txt";
  FileHelper::DeleteDirectory(folder);
  FileHelper::CreateDirectory(folder + "/deep");
  // A missing file gives no value, unlike a skip past the first line, which gives an empty list.
  EXPECT_FALSE(FileHelper::ReverseRead(file, 0, 2));
  // Three kinds of line ending, \n, \r\n and \r, make five lines. The second argument of
  // ReverseRead skips lines from the end and the third limits how many are returned, still in file
  // order: skipping 2 and taking 2 gives "2", "3".
  FileHelper::WriteText(file, "1\n2\r\n3\r4\n5\n");
  EXPECT_THAT(FileHelper::ReverseRead(file, 0, 2), Optional(ElementsAre("4", "5")));
  EXPECT_THAT(FileHelper::ReverseRead(file, 2, 2), Optional(ElementsAre("2", "3")));
  EXPECT_THAT(FileHelper::ReverseRead(file, 4, 2), Optional(ElementsAre("1")));
  EXPECT_THAT(FileHelper::ReverseRead(file, 5, 2), Optional(ElementsAre()));
  EXPECT_THAT(FileHelper::ReverseRead(file, 0, 10), Optional(testing::SizeIs(5)));

  // Succeeds on an existing file but leaves its content alone, hence still five lines.
  EXPECT_TRUE(FileHelper::CreateFile(file, "other"));
  EXPECT_EQ(FileHelper::GetLineCount(file), 5) << "it was there already";
  // The name ends at the first dot and the extension begins at the last, so "a.b.txt" loses its
  // middle part.
  EXPECT_EQ(FileHelper::GetFileNameNoExtension(file) + FileHelper::GetExtension(file), "a.txt");
  FileHelper::Move(file, folder + "/deep");
  // Contains looks in the folder itself and not in "deep", where the file now lies; GetFileNames
  // finds it there because of its last argument.
  EXPECT_FALSE(FileHelper::Contains(folder, "*.txt"));
  EXPECT_THAT(FileHelper::GetFileNames(folder, "a?b*t", true), Optional(ElementsAre(folder + "/deep/a.b.txt")));
  // UTF-16 text with its byte order mark. The length of 10 is given because the zero bytes would
  // otherwise end the string; reading returns UTF-8.
  FileHelper::WriteText(file, std::string("\xFF\xFE"
                                          "h\0i\0=\xD8\0\xDE",
                                          10));
  EXPECT_EQ(FileHelper::FileToString(file), "hi😀");
  FileHelper::ClearDirectory(folder);
  EXPECT_TRUE(FileHelper::IsEmptyDirectory(folder));
  EXPECT_THROW(FileHelper::GetFileNames(folder + "/none"), std::exception);
}
}
