#pragma once

// What of the log is kept in files, as the build's configuration has it.
struct LogPrinterConfig {
  static const LogPrinterConfig& GetInstance();
  LogPrinterConfig();

  int logLevel;              // 1 errors, 2 warnings too, 3 all
  int logFrom;               // 1 the engine's log, 2 the game's own channels, 3 both
  bool needCollectLog;       // whether there are files at all
  bool needPrintStackTrace;  // not of errors alone
};
