/*
 * Sends real requests to a local HttpServer that serves files from a TempFolder, and checks what
 * comes back. Finish polls a request until it is done, then its Error and Body are compared.
 * SetFault makes the server disturb the answer for one named file, which yields the failing and
 * the slow cases.
 */
#include "engine/web/WebRequest.h"

#include <doctest/doctest.h>

#include <stdexcept>

#include "engine/services/File.h"
#include "engine/web/HttpServer.h"
#include "tests/engine/services/TempFolder.h"

using namespace engine;
using Fault = HttpServer::Fault;

// Waits without a limit, so a request that never gets done would hang the test.
static WebRequest Finish(WebRequest request) {
  while (!request.IsDone()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
  return request;
}

TEST_CASE("A request gives the whole body or an error") {
  TempFolder folder;
  std::string content(3'000'000, 'x');
  // Varied bytes, zeros among them, so a body cut at a zero byte would be noticed.
  for (std::size_t i = 0; i < content.size(); i += 7) content[i] = static_cast<char>(i);
  REQUIRE(WriteFile(folder / "data@1", content).empty());
  HttpServer server(folder / "");
  const std::string url = server.Url() + "/Some/Path/data@1";

  WebRequest good = Finish(WebRequest::Get(url));
  CHECK(good.Error().empty());
  CHECK(good.DownloadedBytes() == content.size());
  CHECK((good.Body() == content));

  struct Case {
    Fault fault;
    bool fails;
  };
  for (const Case c :
       {Case{Fault::Missing, true}, Case{Fault::WrongSize, true}, Case{Fault::Slow, false}}) {
    CAPTURE(static_cast<int>(c.fault));
    server.SetFault("data@1", c.fault);
    CHECK(Finish(WebRequest::Get(url)).Error().empty() == !c.fails);
  }
  CHECK(!Finish(WebRequest::Get(server.Url() + "/none")).Error().empty());
  CHECK(!Finish(WebRequest::Get("http://127.0.0.1:1/closed")).Error().empty());
}

TEST_CASE("Only web addresses are asked") {
  for (const char* url : {"", "file:///etc/hosts", "ftp://127.0.0.1/", "127.0.0.1", "httpx://a"})
    CHECK_THROWS_AS(WebRequest::Get(url), std::invalid_argument);
}

TEST_CASE("A form goes out as multipart, in order") {
  TempFolder folder;
  REQUIRE(WriteFile(folder / "detect", "{}").empty());
  HttpServer server(folder / "");
  const FormField form[] = {{"q", "안녕 & more"}, {"@file", "@/etc/hosts"}};
  CHECK(Finish(WebRequest::Post(server.Url() + "/v2/detect?key=1", form)).Body() == "{}");
  const std::string seen = server.Requests().at(0);
  CHECK(seen.starts_with("POST /v2/detect?key=1\n--"));
  // The second search starts at q, which proves the order. The value with @ must arrive as text,
  // not as the contents of that file.
  const auto q = seen.find("name=\"q\"\r\n\r\n안녕 & more\r\n");
  CHECK(q != std::string::npos);
  CHECK(seen.find("@/etc/hosts\r\n", q) != std::string::npos);
}

TEST_CASE("A dropped request ends, others go on") {
  TempFolder folder;
  REQUIRE(WriteFile(folder / "a", "text").empty());
  HttpServer server(folder / "");
  server.SetFault("a", Fault::Slow);
  {
    WebRequest dropped = WebRequest::Get(server.Url() + "/a");
    // The request is still under way after these 20 rounds, so leaving the scope destroys it in
    // the middle of its work.
    for (int i = 0; i < 20 && !dropped.IsDone(); ++i)
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    CHECK(!dropped.IsDone());
  }
  CHECK(Finish(WebRequest::Get(server.Url() + "/a")).Body() == "text");
}
