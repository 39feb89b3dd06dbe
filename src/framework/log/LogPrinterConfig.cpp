/*
 * Reads the log settings when the object is built. Text that is no number counts as 0, which the
 * clamps raise to 1 and which turns the two switches off.
 */
#include "framework/log/LogPrinterConfig.h"

#include "base/Parse.h"
#include "base/The.h"
#include "framework/config/ConfigureTool.h"

static int Number(const char* key) { return text::ParseOr(ConfigureTool::GetData(key), 0); }

const LogPrinterConfig& LogPrinterConfig::GetInstance() { return The<LogPrinterConfig>(); }

LogPrinterConfig::LogPrinterConfig()
    : logLevel(std::clamp(Number("LogCollectLevel"), 1, 3)),
      logFrom(std::clamp(Number("LogCollectFrom"), 1, 3)),
      needCollectLog(Number("LogNeedCollect") != 0),
      needPrintStackTrace(Number("LogNeedPrintTrace") != 0) {}
