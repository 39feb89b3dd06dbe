/*
 * Checks how T finds a text by its key and fills in values, when a missing text is reported, and
 * how wide characters are counted. The fixture loads four texts into the global tableTextDao and
 * collects logged errors.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "base/Log.h"
#include "base/The.h"
#include "tables/TableText.h"
#include "tables/TableTextBlo.h"

using testing::ElementsAre;
using testing::HasSubstr;

struct TextTest : testing::Test {
  TextTest() {
    EXPECT_TRUE(
        tableTextDao.Load("1\n2\n3\n4\n5\n"
                          "lines\tLine1\\nLine2\nscore\t{0}/{1}\nbroken\t{0} of {5}\nempty\t\n"));
    observer = Log::AddObserver([this](Log::Kind kind, const std::string& line) {
      if (kind == Log::Kind::Error) errors.push_back(line);
    });
  }
  ~TextTest() override {
    Log::RemoveObserver(observer);
    // The table is global, so it is emptied here to keep these texts out of later tests.
    EXPECT_TRUE(tableTextDao.Load(""));
  }

  int observer;
  std::vector<std::string> errors;
};

TEST_F(TextTest, TextsComeByKeyWithTheirValues) {
  EXPECT_EQ(T("lines"), "Line1\nLine2");
  EXPECT_EQ(T("score", 3, 5), "3/5");
  EXPECT_EQ(T("score"), "{0}/{1}");
  // One placeholder without a value leaves the whole text as it was, so not even {0} is filled in.
  EXPECT_EQ(T("broken", 1), "{0} of {5}");
  EXPECT_EQ(T(""), "");
  EndRun();
  Log::Deliver();
  EXPECT_THAT(errors, ElementsAre());
}

TEST_F(TextTest, MissingTextsAreReportedInTheBackground) {
  EXPECT_EQ(T("absent", 7), "");
  EXPECT_EQ(T("empty"), "");
  // Nothing is reported during the calls; the errors appear only after EndRun and Deliver.
  EXPECT_THAT(errors, ElementsAre());
  EndRun();
  Log::Deliver();
  EXPECT_THAT(errors, ElementsAre(HasSubstr("[Text]表里不存在 Id:absent \n栈信息:"), HasSubstr("Id:empty ")));
}

TEST_F(TextTest, WidthsCountWideCharactersTwice) {
  // One each for a, b and é and two for the Chinese character make 5.
  EXPECT_EQ(TableTextBlo::GetBP3StringLength("ab船é"), 5);
  EXPECT_EQ(TableTextBlo::GetChineseCharacterNum(10), "10");
  EXPECT_EQ(TableTextBlo::GetChineseCharacterNum(11), "");
  EXPECT_EQ(TableTextBlo::GetChineseCharacterNum(-1), "");
}
