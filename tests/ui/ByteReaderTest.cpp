/*
 * Text in memory is read by lines, as keys with values and as comma-separated records, each case
 * with a fresh reader, since reading moves on through the text.
 */
#include "ui/texts/UGUIByteReader.h"

#include <gtest/gtest.h>

TEST(ByteReader, ReadsLinesWithAndWithoutTheEmptyOnes) {
  UGUIByteReader filled("a\r\n\r\n\tb");
  EXPECT_EQ(filled.ReadLine(), "a");
  EXPECT_EQ(filled.ReadLine(), "b");
  EXPECT_FALSE(filled.ReadLine());
  // Asked for empty lines too, the reader takes \r and \n as two separate ends, hence the empty
  // line between "a" and "b".
  UGUIByteReader all("a\r\nb");
  EXPECT_EQ(all.ReadLine(false), "a");
  EXPECT_EQ(all.ReadLine(false), "");
  EXPECT_EQ(all.ReadLine(false), "b");
}

TEST(ByteReader, ReadsKeysAndValues) {
  // Only the first = divides, so "a=b=c" keeps "b=c", and a written \n becomes a line break.
  // Comments, lines without = and pairs with an empty key or value are left out.
  UGUIByteReader reader("// names\nname  =  Tom\ntext=a\\nb\nnothing\nempty=\nblank = \n=lost\n = lost\na=b=c");
  const std::map<std::string, std::string> expected{{"name", "Tom"}, {"text", "a\nb"}, {"a", "b=c"}};
  EXPECT_EQ(reader.ReadDictionary(), expected);
}

TEST(ByteReader, ReadsCommaSeparatedRecords) {
  // A comma at the end opens no further field, but one in the middle does. Within quotes commas
  // and line breaks belong to the field, and two quotes stand for one.
  const std::pair<const char*, std::vector<std::string>> cases[] = {
      {"a,b,", {"a", "b"}},
      {"a,,b", {"a", "", "b"}},
      {"\"x, y\",z", {"x, y", "z"}},
      {"\"say \"\"no\"\"\",\"\"", {"say \"no\"", ""}},
      {"\"one\ntwo\",3\nnext", {"one\ntwo", "3"}},
  };
  for (const auto& [written, expected] : cases) {
    UGUIByteReader reader(written);
    const auto* fields = reader.ReadCSV();
    ASSERT_TRUE(fields) << written;
    EXPECT_EQ(std::vector<std::string>(fields->begin(), fields->end()), expected) << written;
  }
  // A quote that is still open at the end of the text gives no record at all.
  EXPECT_FALSE(UGUIByteReader("\"never closed").ReadCSV());
}
