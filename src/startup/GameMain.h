#pragma once

// The client as a whole: its start, its way back to the login, and what a lost connection does to it.
class GameMain {
 public:
  static void BackToLogin();
  static void OnNetworkReconnect();  // puts back what belonged to the interrupted connection
};
