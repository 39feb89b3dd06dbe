#pragma once
#include <string>

// The voice clips on this device, for as long as the client runs, and the ids under which they are shared.
class VoiceFileUtility {
 public:
  void OnVoicePluginInit();  // forgets the clips of earlier runs

  std::string ResetRecordPath();                                 // where the next recording goes
  std::string GetDownLoadPath(const std::string& fileId) const;  // never outside of the folder, whatever the id

  void WriteTxtFile(const std::string& filePath, const std::string& shareId);
  std::string GetFileShareIDByName(const std::string& fileName) const;  // "" if nobody shared it
  std::string GetFileNameByShareID(const std::string& fileShareId) const;

 private:
  static std::string Folder();
  static std::string Index() { return Folder() + "recordTxt.txt"; }

  std::string m_recordpath;
};
