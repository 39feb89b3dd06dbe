/*
 * Hands the same fuzzed bytes to three parsers in turn, the settings loader, the language loader
 * and the condition parser, whose result is dropped.
 */
#include "framework/config/ConfigureTool.h"
#include "framework/language/LanguageTool.h"
#include "framework/switches/CommonCondition.h"
#include "fuzz/FuzzedReader.h"

static FuzzedReader settings(
    [](std::string_view bytes) {
      ConfigureTool::LoadText(bytes);
      LanguageTool::LoadText(bytes);
      (void)CommonConditionUtilities::ParseCommonCondition(bytes);
    },
    [] { return Samples{"loginUrl=http://a\r\n#b\r\nc=d=e", "Level(5,10)", "1|text\\n"}; });
