/*
 * Checks web requests against servers on this machine: results, errors, limits, redirections,
 * partial downloads, flow control and certificates. A request works in the background, but its
 * outcome becomes visible when HandOver::Run is called, which stands for the start of a frame.
 * Tests therefore start a request and then let Finish alternate between sleeping and handing over
 * until it is done. PlainWebTest adds a server with fixed pages, while the tests on files and
 * certificates use the bare fixture.
 */
#include "engine/device/WebRequest.h"

#include <gtest/gtest.h>
#include <openssl/pem.h>
#include <openssl/x509v3.h>

#include "base/HandOver.h"
#include "base/The.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "kit/Loopback.h"

using namespace std::chrono_literals;
using httplib::Request;
using httplib::Response;

namespace {
struct WebRequestTest : testing::Test {
  // Members of a derived fixture are destroyed first, so its server is already gone when the run
  // ends.
  ~WebRequestTest() override { EndRun(); }

  // Done can't change without HandOver::Run, so waiting alone would last forever. The limit of two
  // minutes turns a lost answer into a failure instead of a hang.
  static void Finish(const WebRequest& request) {
    const auto limit = std::chrono::steady_clock::now() + 2min;
    while (!request.Done() && std::chrono::steady_clock::now() < limit) {
      std::this_thread::sleep_for(1ms);
      HandOver::Run();
    }
    ASSERT_TRUE(request.Done());
  }
  static WebRequest Finished(WebAsk ask) {
    WebRequest request(std::move(ask));
    Finish(request);
    return request;
  }
};

struct PlainWebTest : WebRequestTest {
  PlainWebTest() {
    web.server.Get("/text", [](const Request&, Response& answer) {
      answer.set_header("X-Kind", "greeting");
      answer.set_content("hello", "text/plain");
    });
    web.server.Get("/large", [this](const Request&, Response& answer) { answer.set_content(large, "x/y"); });
    // Long enough for a test to time out or abort while the answer is still being made.
    web.server.Get("/slow", [](const Request&, Response& answer) {
      std::this_thread::sleep_for(300ms);
      answer.set_content("late", "text/plain");
    });
    web.server.Get("/moved", [](const Request&, Response& answer) { answer.set_redirect("/text"); });
    // Leads from the web to a local file, which a request must not follow even though it can read
    // files when asked directly.
    web.server.Get("/trap", [](const Request&, Response& answer) { answer.set_redirect("file:///etc/passwd"); });
    // Puts the method, one header and the body into the answer, so a test can see what really
    // reached the server.
    const auto echo = [](const Request& request, Response& answer) {
      answer.set_content(request.method + " " + request.get_header_value("Authorization") + " " + request.body, "x/y");
    };
    web.server.Post("/echo", echo);
    web.server.Put("/echo", echo);
  }
  // Declared before the server, so it is destroyed after it and the handler for /large can refer
  // to it as long as the server exists.
  const std::string large = [] {
    std::string bytes;
    for (int i = 0; i < 300'000; ++i) bytes += static_cast<char>(i * i >> 3);
    return bytes;
  }();
  Loopback<httplib::Server> web{"http"};
};
}

TEST_F(PlainWebTest, ReportsInTheFrameAfterTheAnswer) {
  int calls = 0;
  WebRequest request(WebAsk{.address = web.address + "/text"}, [&](WebRequest& done) {
    ++calls;
    EXPECT_EQ(done.Bytes(), "hello");
  });
  // Ample time for the answer to arrive, yet without a handover the request must look unfinished
  // and its bytes must not be available.
  std::this_thread::sleep_for(200ms);
  EXPECT_FALSE(request.Done()) << "nothing changes in the middle of a frame";
  EXPECT_THROW(request.Bytes(), InvalidOperation);
  Finish(request);
  // The callback runs once, although several handovers may pass while waiting.
  EXPECT_EQ(calls, 1);
  EXPECT_EQ(request.Error(), "");
  EXPECT_EQ(request.Status(), 200);
  EXPECT_EQ(request.Header("X-Kind"), "greeting");
  EXPECT_EQ(request.Header("none"), "");
}

TEST_F(PlainWebTest, SendsMethodHeadersAndBody) {
  for (const std::string method : {"POST", "PUT"}) {
    const auto request = Finished({.address = web.address + "/echo",
                                   .method = method,
                                   .headers = {{"Authorization", "q-sign=1"}},
                                   .body = "a\nb"});
    EXPECT_EQ(request.Bytes(), method + " q-sign=1 a\nb");
  }
}

TEST_F(PlainWebTest, TellsWhatWentWrong) {
  const auto missing = Finished({.address = web.address + "/none"});
  EXPECT_EQ(missing.Error(), "HTTP status 404");
  EXPECT_EQ(missing.Status(), 404);
  // The page has 300,000 bytes, so the request fails at its limit and doesn't return a shortened
  // result.
  EXPECT_EQ(Finished({.address = web.address + "/large", .limit = 1000}).Error(), "more than 1000 bytes");
  // The timeout is 5 milliseconds, while the server waits 300 before it answers.
  EXPECT_NE(Finished({.address = web.address + "/slow", .timeout = 0.005f}).Error(), "");
  // The address is well formed, but no server is expected on this port, so it is the connection
  // that fails.
  EXPECT_NE(Finished({.address = "http://127.0.0.1:1/"}).Error(), "");
  EXPECT_NE(Finished({.address = "ftp://127.0.0.1/"}).Error(), "");
  EXPECT_NE(Finished({.address = "not an address"}).Error(), "");
}

TEST_F(PlainWebTest, FollowsRedirectionsToTheWebOnly) {
  EXPECT_EQ(Finished({.address = web.address + "/moved"}).Bytes(), "hello");
  const auto trap = Finished({.address = web.address + "/trap"});
  EXPECT_NE(trap.Error(), "");
  // Nothing of the local file may show up in the result, not even beside an error.
  EXPECT_EQ(trap.Bytes(), "");
}

TEST_F(PlainWebTest, ContinuesWhereAnEarlierDownloadStopped) {
  // Plays the part of a download that broke off after a third of the file.
  std::string file = large.substr(0, 100'000);
  const auto receive = [&](std::string_view bytes) {
    file += bytes;
    return Flow::GoOn;
  };
  const auto rest = Finished({.address = web.address + "/large", .from = 100'000, .receive = receive});
  EXPECT_EQ(rest.Status(), 206);
  // Both counts cover the requested rest, 300,000 - 100,000, and not the whole file.
  EXPECT_EQ(rest.Received(), 200'000);
  EXPECT_EQ(rest.Total(), 200'000);
  EXPECT_EQ(file, large);

  // The page that comes with status 404 must not reach the receiver, or it would be appended to
  // the download.
  Finished({.address = web.address + "/none", .receive = receive});
  EXPECT_EQ(file, large) << "an error page is not taken for the file";
}

TEST_F(PlainWebTest, PausesAndStopsAsTheReceiverAsks) {
  // Atomic because the receiver is called from another thread while this one waits.
  std::atomic<size_t> size = 0, calls = 0;
  const auto pauseOnce = [&](std::string_view bytes) {
    size += bytes.size();
    return calls++ == 0 ? Flow::Pause : Flow::GoOn;
  };
  WebRequest request(WebAsk{.address = web.address + "/large", .receive = pauseOnce});
  // The receiver is called without any handover, so sleeping is enough here.
  for (int i = 0; i < 20'000 && calls == 0; ++i) std::this_thread::sleep_for(1ms);
  std::this_thread::sleep_for(100ms);  // in which no more may come
  HandOver::Run();
  EXPECT_FALSE(request.Done());
  // A second call would mean that bytes kept coming after the pause.
  EXPECT_EQ(calls, 1u);
  request.Resume();
  Finish(request);
  // The piece that was answered with a pause counts as taken: it is neither lost nor delivered
  // again after Resume.
  EXPECT_EQ(size, large.size());

  const auto stopped =
      Finished({.address = web.address + "/large", .receive = [](std::string_view) { return Flow::Stop; }});
  EXPECT_EQ(stopped.Error(), "stopped by the receiver");
  // An exception can't pass from the background to the test, so its message becomes the error of
  // the request.
  const auto thrown = Finished({.address = web.address + "/large",
                                .receive = [](std::string_view) -> Flow { throw std::runtime_error("full"); }});
  EXPECT_EQ(thrown.Error(), "full");
}

TEST_F(PlainWebTest, AnAbortedRequestIsSilent) {
  bool called = false;
  // The receiver becomes the sole owner of this value, so the weak pointer shows the moment in
  // which the receiver is destroyed.
  auto held = std::make_shared<int>();
  const std::weak_ptr<int> left = held;
  WebRequest request(WebAsk{.address = web.address + "/slow",
                            .receive = [held = std::move(held)](std::string_view) { return Flow::GoOn; }},
                     [&] { called = true; });
  request.Abort();
  EXPECT_TRUE(left.expired()) << "what the receiver holds is free at once";
  EXPECT_EQ(request.Error(), "aborted");
  // Longer than the 300 milliseconds of the slow page, so a late answer would have had its chance
  // to call back.
  std::this_thread::sleep_for(400ms);
  HandOver::Run();
  EXPECT_FALSE(called);
  WebRequest(WebAsk{.address = web.address + "/slow"});  // still under way when the run ends
}

TEST_F(PlainWebTest, ManyAtOnce) {
  std::vector<WebRequest> requests;
  // Small and large answers alternate, so a mix-up between requests running together would show in
  // the bytes.
  for (int i = 0; i < 60; ++i) requests.push_back(WebRequest::Get(web.address + (i % 2 ? "/text" : "/large")));
  for (size_t i = 0; i < requests.size(); ++i) {
    Finish(requests[i]);
    EXPECT_EQ(requests[i].Bytes(), i % 2 ? "hello" : large) << requests[i].Error();
  }
}

TEST_F(WebRequestTest, ReadsFilesToo) {
  // The name contains the mark that also appears in package paths, and must still be read as an
  // ordinary file.
  const auto file = std::filesystem::temp_directory_path() / fmt::format("web!assets-{}", getpid());
  ASSERT_TRUE(WriteFile(file, "packaged"));
  EXPECT_EQ(Finished({.address = file.string()}).Bytes(), "packaged");
  EXPECT_EQ(Finished({.address = "file://" + file.string()}).Bytes(), "packaged");
  std::string received;
  const auto receive = [&](std::string_view bytes) {
    received += bytes;
    return Flow::GoOn;
  };
  // Starting at byte 4 skips "pack" and leaves "aged", just as with a partial download from a
  // server.
  EXPECT_EQ(Finished({.address = file.string(), .from = 4, .receive = receive}).Error(), "");
  EXPECT_EQ(received, "aged");
  std::filesystem::remove(file);
  EXPECT_NE(Finished({.address = file.string()}).Error(), "");
}

// Vouches for itself, for so many seconds from now on.
struct Certificate {
  EVP_PKEY* key = EVP_EC_gen("P-256");
  X509* own = X509_new();

  Certificate(const char* host, long seconds) {
    // The value 2 stands for version 3, the version that allows extensions such as the host names
    // below.
    X509_set_version(own, 2);
    // Valid since 1000 seconds ago, so with a negative number of seconds the span is still in
    // order but already over.
    X509_gmtime_adj(X509_getm_notBefore(own), -1000);
    X509_gmtime_adj(X509_getm_notAfter(own), seconds);
    X509_set_pubkey(own, key);
    X509_NAME* name = X509_get_subject_name(own);
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("test"), -1, -1, 0);
    // Issuer and subject are the same, which makes it a certificate signed by itself.
    X509_set_issuer_name(own, name);
    X509_EXTENSION* hosts = X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, host);
    X509_add_ext(own, hosts, -1);
    // X509_add_ext stores a copy, so this one still has to be freed.
    X509_EXTENSION_free(hosts);
    // The signature covers all the fields above, so it comes last.
    X509_sign(own, key, EVP_sha256());
  }
  ~Certificate() {
    X509_free(own);
    EVP_PKEY_free(key);
  }
  void Write(const std::string& path) const {
    FILE* file = std::fopen(path.c_str(), "w");
    PEM_write_X509(file, own);
    std::fclose(file);
  }
};

TEST_F(WebRequestTest, TrustsOnlyKnownCertificates) {
  // The defaults describe a certificate that fits the server, and each refused case changes one
  // thing about it. An empty answer means that the request must fail.
  struct Case {
    const char* about;
    const char* host = "IP:127.0.0.1";
    long seconds = 1000;
    int protocol = TLS1_3_VERSION;
    const char* answer = "";
  };
  const std::string file = std::filesystem::temp_directory_path() / fmt::format("certificate-{}", getpid());
  for (const Case& given : {
           Case{.about = "right", .answer = "safe"},
           Case{.about = "of another host", .host = "DNS:elsewhere.example"},
           Case{.about = "expired", .seconds = -10},
           Case{.about = "an old protocol", .protocol = TLS1_1_VERSION},
       }) {
    // Made before the server, so the certificate and its key outlive the server that uses them.
    const Certificate certificate(given.host, given.seconds);
    certificate.Write(file);
    Loopback<httplib::SSLServer> web("https", certificate.own, certificate.key);
    // The server is made willing to speak old protocols, so that a refusal comes from the request
    // and not from the server's own settings.
    SSL_CTX_set_security_level(web.server.ssl_context(), 0);
    SSL_CTX_set_min_proto_version(web.server.ssl_context(), TLS1_VERSION);
    SSL_CTX_set_max_proto_version(web.server.ssl_context(), given.protocol);
    web.server.Get("/", [](const Request&, Response& answer) { answer.set_content("safe", "text/plain"); });
    // Even the fitting certificate is refused until it is made known, which shows that Trust is
    // what changes the result.
    if (*given.answer) EXPECT_NE(Finished({.address = web.address}).Error(), "") << "signed by a stranger";
    // The file holds a new certificate in each round, so it has to be read again.
    WebRequest::Trust(file);
    EXPECT_EQ(Finished({.address = web.address}).Bytes(), given.answer) << given.about;
  }
  std::filesystem::remove(file);
}
