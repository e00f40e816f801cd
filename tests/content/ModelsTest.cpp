/*
 * Checks motions, figures and scenery against the content tables they must agree with. The fixture
 * ties a motions file to the action table and to one shared body, so real motions and those
 * written for a test are read in the same way. The tests look at the poses themselves, then at a
 * figure written as glb and read back, then at the names that tables refer to. The last one feeds
 * faulty motion texts and expects them to be refused with a telling message.
 */
#include <gmock/gmock.h>

#include <set>

#include "builder/Disk.h"
#include "builder/Layouts.h"
#include "builder/models/Motions.h"
#include "builder/models/Scenery.h"
#include "scene3d/Gltf.h"
#include "scene3d/Model.h"

namespace {

class ModelsTest : public testing::Test {
 protected:
  models::Motions motions(const std::filesystem::path& file) const {
    return {file, folder_ / "tables/actionConfigs.xml", body_};
  }
  // Gathers the distinct values of one attribute over the rows of a table. A row without the
  // attribute adds an empty string, which is what pugixml gives for a missing one.
  std::set<std::string> column(const std::string& table, const char* name) const {
    std::set<std::string> values;
    const Source rows(folder_ / "tables" / (table + ".xml"));
    for (pugi::xml_node row : rows.root().children()) values.insert(row.attribute(name).value());
    return values;
  }

  std::filesystem::path folder_ = CONTENT_FOLDER;
  // Has to stay below folder_, which its initializer reads: members are initialized in the order
  // of their declaration.
  models::Body body_{folder_ / "models/body.txt"};
};

}  // namespace

TEST_F(ModelsTest, everyActionKeepsItsFeetAndMeetsTheBallWhereTheTableSays) {
  const models::Motions all = motions(folder_ / "models/motions.txt");
  const Source table(folder_ / "tables/actionConfigs.xml");
  std::set<int> seen;
  for (pugi::xml_node row : table.root().children()) {
    const int id = row.attribute("id").as_int();
    const models::Motions::Action action = all.actions().at(id);
    // Rows whose actions start at the same frame are taken as one, and the first of them in the
    // table stands for the rest.
    if (!seen.insert(action.first).second) continue;
    SCOPED_TRACE(id);
    const auto frames = all.frames(id);
    EXPECT_LT(all.clip(id).sliding(body_.skeleton(), frames), .25);
    // A looping clip is also checked across its seam: at frame 0 the index (0 + size - 1) % size
    // is the last frame. A clip that plays once starts at frame 1, whose neighbour is frame 0.
    for (size_t frame = all.clip(id).loops ? 0 : 1; frame < frames.size(); ++frame) {
      const models::Pose& before = frames[(frame + frames.size() - 1) % frames.size()];
      for (size_t bone = 0; bone < before.size(); ++bone) {
        // The dot product of two unit quaternions is the cosine of half the angle between them,
        // and q and -q are the same rotation, hence the abs. The bound is cos(30°), about 0.866,
        // so a bone must turn by less than 60 degrees between neighbouring frames.
        const float halfCosine = std::abs(glm::dot(before[bone].rotation, frames[frame][bone].rotation));
        EXPECT_GT(halfCosine, std::cos(glm::radians(60.f / 2))) << "bone " << bone << " jumps at frame " << frame;
      }
    }
    if (!action.contact) continue;
    // contact counts on the same scale as first, so their difference is the index into frames. The
    // last bone of the pose is taken as the ball.
    const glm::vec3 ball = frames.at(action.contact - action.first).back().position * models::figureScale;
    EXPECT_NEAR(ball.y, row.attribute("touchHeight").as_int(), 1.5);
    EXPECT_NEAR(std::hypot(ball.x, ball.z), row.attribute("touchWidth").as_int(), 1.5);
  }
}

TEST_F(ModelsTest, theGameReadsAFigureAndItsAppendedFramesAsTheyWereBaked) {
  const models::Motions all = motions(folder_ / "models/motions.txt");
  const models::Motions::Action dive = all.actions().at(161);
  models::Model figure = body_.figure(false, true), set = body_.bones();
  // The end given to timeline() is not included: the figure gets the first 4 frames and the set
  // those from first + 4 to last, which together make the last - first + 1 frames expected after
  // appending.
  figure.frames = all.timeline(dive.first, dive.first + 4);
  set.frames = all.timeline(dive.first + 4, dive.last + 1);

  const auto player = scene3d::readGltf(models::glb(figure));
  const auto model = player->findModel();
  model->appendTimeline(*scene3d::readGltf(models::glb(set))->findModel());
  ASSERT_EQ(model->frames(), dive.last - dive.first + 1);
  EXPECT_TRUE(player->material("m_2") && player->material("m_3"));

  const int contact = dive.contact - dive.first;
  const models::Pose baked = body_.skeleton().inFigure(all.frames(161)[contact]);
  model->stopAt(contact);
  for (auto [node, bone] : {std::pair{"Bip002", "ball"}, {"Bip001 Head", "head"}, {"Bip001 HandR", "handR"}}) {
    // The model read back is mirrored in z and scaled against the baked pose, so the expected
    // position is converted before comparing. Column 3 of a bone's matrix is its position.
    const glm::vec3 expected = baked[body_.skeleton().find(bone)].position * models::figureScale * glm::vec3(1, 1, -1);
    EXPECT_LT(glm::distance(glm::vec3(model->boneWorld(node)[3]), expected), .01) << node;
  }
}

TEST_F(ModelsTest, allThatTheTablesNameIsThere) {
  Drawings drawings(folder_ / "art");
  std::set<std::string> names;
  for (auto& look : Layouts(folder_ / "ui/common.xml", drawings).readPictures(folder_ / "models/looks.xml"))
    names.insert(look.path);
  for (auto& node : body_.hairStyles().nodes) names.insert(node.name);
  const models::Scenery scenery(folder_ / "models/scenery.xml", drawings);
  for (auto& node : scenery.models().at("diqiu").nodes) names.insert(node.name);

  // Each row tells how a table value becomes a name that must be among those gathered above: a
  // skinColor of 3 would ask for "test7/skin/2_3.n".
  const struct {
    const char *table, *column, *before, *after;
  } uses[] = {{"playerInfo", "skinColor", "test7/skin/2_", ".n"},
              {"playerInfo", "hairStyle", "mat_", ""},
              {"teamInfo", "homeClothes", "test7/cloth/", ".n"},
              {"teamInfo", "awayClothes", "test7/cloth/", ".n"},
              {"teamInfo", "gkHomeClothes", "test7/cloth/", ".n"},
              {"teamInfo", "gkAwayClothes", "test7/cloth/", ".n"},
              {"cityInfo", "pointId", "", ""}};
  for (auto& use : uses)
    for (const std::string& value : column(use.table, use.column))
      EXPECT_TRUE(names.contains(use.before + value + use.after)) << use.column << " " << value;
}

TEST_F(ModelsTest, aSlipInAMotionIsRefusedWithItsPlace) {
  const auto file = std::filesystem::path(testing::TempDir()) / "slips" / "motions.txt";
  // Lines count from 1 and blank ones are included, so the frame after the empty line is reported
  // at 3. The last text is refused for what it lacks, an action left without frames, so no line is
  // expected in its message.
  for (auto [text, message] : {std::pair{"clip 111\n0 tail 4", "motions.txt:2: 'tail' is neither"},
                               {"clip 111\n\n60 lift 2", "motions.txt:3: the clip has no such frame"},
                               {"clip 7", "motions.txt:1: the table has no such action"},
                               {"clip 111\n0 lift 0", "no clip fills the frames of action 113"}}) {
    disk::write(file, std::string(text));
    const auto read = [&] { motions(file); };
    EXPECT_THAT(read, testing::ThrowsMessage<SourceError>(testing::HasSubstr(message)));
  }
}
