/*
 * Feeds randomly damaged samples to each decoder and fails when one does anything but return or
 * throw a FormatError. decoders() pairs a format with valid starting samples, change() damages a
 * copy of one, and expectAnswer() runs the decoder and judges the outcome. The input under trial
 * is shared through the pointer tried, so that keep() can write it out after a failed expectation
 * or from the sanitizer's death callback. A second test replays stored files, choosing the decoder
 * by the file's extension.
 */
#include <gmock/gmock.h>
#include <sanitizer/common_interface_defs.h>

#include <ctime>
#include <filesystem>
#include <fstream>
#include <random>

#include "base/Errors.h"
#include "base/FormatError.h"
#include "base/Record.h"
#include "base/Text.h"
#include "codec/Amf3.h"
#include "codec/Gbk.h"
#include "codec/Json.h"
#include "codec/Picture.h"
#include "codec/Xml.h"
#include "codec/ZipArchive.h"
#include "codec/Zlib.h"
#include "codec/hex.h"
#include "match/models/framesText.h"
#include "match/samplePackage.h"
#include "scene3d/Gltf.h"
#include "scene3d/Model.h"

// Whatever the bytes, a decoder answers with a value or a FormatError, within a second and in bounded memory. Bytes
// that once did otherwise lie in samples/, named by what was wrong and by their decoder. A run that fails leaves its
// last bytes in /tmp/fuzz.found; FUZZ_ROUNDS=1000000 searches longer.

extern "C" const char* __asan_default_options() { return "hard_rss_limit_mb=2000:quarantine_size_mb=16"; }

namespace {
// Mixes plain members with a list of its own type and an untyped value, so that damaged bytes can
// nest records and offer values of the wrong kind to typed members.
struct Row : Record {
  int id = 0;
  std::string name;
  double power = 0;
  std::vector<Ref<Row>> rows;
  Value any;
  Fields fields() const override { FIELDS(id, name, power, rows, any); }
};

Bytes load(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  return Bytes(std::istreambuf_iterator<char>(file), {});
}

struct Decoder {
  std::string name;
  std::function<void(const Bytes&)> decode;
  std::vector<Bytes> samples;
};

std::vector<Decoder> decoders() {
  RecordTypes::add<Row>("test.Row", "Row");
  auto row = make<Row>();
  row->rows = {make<Row>(), nullptr};
  row->any = Value::map({{"a", Value::list({1, 2.5, "text", Date{5}, make<Bytes>(9, 1)})}, {"b", true}});
  // The same row stands here twice, and its any both inside it and beside it, so that repeated
  // objects are part of the sample.
  Value value = Value::list({row, row->any, row, "text", nullptr});
  const char* page =
      "<?xml version='1.0'?><root cmd='1010'><!-- a --><T Name=\"a&amp;b\" Home='1'>text<![CDATA[x]]></T><T/></root>";
  Pixels pixels{5, 4, Bytes(80, 200)};
  return {
      {"amf3",
       [](const Bytes& bytes) {
         // The first encoding may differ from the input, which can spell the same value in another
         // way. What must hold is that decoding that encoding and writing it again gives the same
         // bytes.
         Value read = amf3::decode(bytes);
         Bytes written = amf3::encode(read);
         EXPECT_EQ(amf3::encode(amf3::decode(written)), written);
         read.toText();
       },
       {amf3::encode(value), amf3::encode(row->any)}},
      {"zlib", [](const Bytes& bytes) { zlib::inflate(bytes); }, {zlib::deflate(bytesOf(page)), zlib::deflate({}, 0)}},
      {"zip", [](const Bytes& bytes) { ZipArchive archive(bytes); }, {load("codec/samples/good.zip")}},
      {"xml", [](const Bytes& bytes) { xml::parse(xml::write(xml::parse(text::view(bytes)))); }, {bytesOf(page)}},
      {"json",
       [](const Bytes& bytes) { json::parse(json::write(json::parse(text::view(bytes)))); },
       {bytesOf(R"({"$":"Row","id":1,"rows":[{"$":"Row"}],"any":[1,-2.5e3,"\u4e2d\ud83d\ude00",null,true]})")}},
      {"png", [](const Bytes& bytes) { picture::decode(bytes); }, {picture::encodePng(pixels)}},
      {"jpg",
       [](const Bytes& bytes) { picture::decode(bytes); },
       {load("codec/samples/good.jpg"), load("codec/samples/progressive.jpg")}},
      {"frames",
       [](const Bytes& bytes) {
         // The same text is appended twice to one data, first with 1, 2 and then with 3, 4 in the
         // last two places, so the second pass meets what the first left behind.
         match::MatchDataInfo data;
         for (int first : {1, 3}) appendFramesText(data, {1, 1, first, first + 1}, text::view(bytes), {});
       },
       {bytesOf(sample::framesText(
           sample::record("1000,680$2.5", "-3,2$T$7$5$-127_3", "12_9$3,$2,1") + sample::record(),
           "<Caption>1$T$300_*1_a_7#</Caption><Score><S I='1'>1,0</S></Score><Substitution Status='2' I='2'>" +
               sample::players("b") + "<Tips>c</Tips></Substitution>"))}},
      {"glb",
       [](const Bytes& bytes) {
         if (auto model = scene3d::readGltf(bytes)->findModel()) model->bounds();
       },
       {load("codec/samples/good.glb")}},
      {"gbk",
       [](const Bytes& bytes) { gbk::decode(gbk::encode(gbk::decode(text::view(bytes)))); },
       {bytesOf("a\xD6\xD0\xCE\xC4")}},
  };
}

// Owns nothing: it points at the caller's bytes and stays set after expectAnswer() returns, so
// keep() has to run while those bytes still live.
const Bytes* tried = nullptr;
void keep() {
  if (tried)
    std::ofstream(testing::TempDir() + "fuzz.found", std::ios::binary).write((const char*)tried->data(), tried->size());
}

// A FormatError counts as a proper answer, and another std::exception becomes a failure with its
// message. Both go on to the time check below.
void expectAnswer(const Decoder& decoder, const Bytes& bytes) {
  tried = &bytes;
  auto start = std::clock();  // the processor's time: the machine may be busy
  try {
    decoder.decode(bytes);
  } catch (const FormatError&) {
  } catch (const std::exception& error) {
    ADD_FAILURE() << error.what();
  }
  EXPECT_LT(std::clock() - start, CLOCKS_PER_SEC);
}

// Takes the bytes by value, so the sample stays whole, and makes 1 to 4 changes, each on the
// result of the one before.
Bytes change(Bytes bytes, const std::vector<Bytes>& samples, std::mt19937& random) {
  // Gives 0 to end - 1, and 0 for an end of 0, which avoids a division by zero when there are no
  // bytes.
  auto below = [&](size_t end) { return end ? random() % end : 0; };
  for (size_t changes = 1 + below(4); changes > 0; changes--) {
    // count is at most 8 and never reaches past the end: with 10 bytes and at = 7, min(3, 8) + 1 =
    // 4 allows a count of 0 to 3.
    size_t at = below(bytes.size()), count = below(std::min<size_t>(bytes.size() - at, 8) + 1);
    auto place = bytes.begin() + at;
    // Empty bytes have nothing to flip, overwrite or erase, so the choice is then narrowed to case
    // 0, which inserts.
    switch (below(bytes.empty() ? 1 : 6)) {
      case 0:
        bytes.insert(place, below(8), static_cast<uint8_t>(random()));
        break;
      case 1:
        *place ^= 1 << below(8);
        break;
      case 2:
        *place = random();
        break;
      case 3:
        std::fill_n(place, count, below(2) ? 0xFF : 0);
        break;
      case 4:
        // One time in eight everything from place on goes, which cuts the input short; otherwise
        // count bytes go, which may be none.
        bytes.erase(place, below(8) ? place + count : bytes.end());
        break;
      case 5: {  // a piece of a sample, put in once or many times
        const Bytes& other = samples[below(samples.size())];
        size_t from = below(other.size()), length = below(std::min<size_t>(other.size() - from, 32) + 1);
        // Seven times in eight the piece goes in once, else 0 to 199 times, which adds at most 199
        // * 32 = 6368 bytes. The position is worked out anew on each pass, because an insert can
        // move the buffer and leave place invalid.
        for (size_t times = below(8) ? 1 : below(200); times > 0; times--)
          bytes.insert(bytes.begin() + at, other.begin() + from, other.begin() + from + length);
      }
    }
  }
  return bytes;
}
}  // namespace

TEST(Fuzz, DecodersAnswerWhateverTheBytes) {
#ifdef __SANITIZE_ADDRESS__
  // A sanitizer report ends the process without returning to the test, so this callback is the
  // chance to save the bytes.
  __sanitizer_set_death_callback(keep);
#endif
  onError([](auto&) {});  // members of the wrong kind
  const char* asked = std::getenv("FUZZ_ROUNDS");
  int rounds = asked ? std::atoi(asked) : 5000;
  for (const Decoder& decoder : decoders()) {
    // The fixed seed, set anew for each decoder, makes its inputs the same on each run and
    // independent of the decoders before it.
    std::mt19937 random(7);
    for (int round = 0; round < rounds; round++) {
      Bytes bytes = change(decoder.samples[random() % decoder.samples.size()], decoder.samples, random);
      expectAnswer(decoder, bytes);
      // Stops at the first failure, while bytes is still alive for keep() to write.
      if (HasFailure()) return keep();
    }
  }
}

// A find is replayed once it is stored with its decoder's name as the extension. Good samples
// whose extension matches, such as good.zip, run here too.
TEST(Fuzz, WhatWasFoundStaysMended) {
  for (const Decoder& decoder : decoders())
    for (auto& file : std::filesystem::directory_iterator("codec/samples"))
      if (file.path().extension() == "." + decoder.name) {
        SCOPED_TRACE(file.path());
        expectAnswer(decoder, load(file));
      }
}
