/*
 * Builds the overlay from JSON trees and finds its parts by name. It holds no state of the panel:
 * clicks go out as events, and the panel answers by calling SetOpen, ShowCategories and
 * ShowOptions. The lists are emptied and filled anew each time, while Refresh and RefreshAll
 * update the rows that are there. Options and report share one place in the window, and
 * SetReportOpen switches between them.
 */
#include "host/debug-panel/DebugPanelView.h"

#include "host/debug-panel/DebugOptionRow.h"
#include "host/debug-panel/DebugPanel.h"
#include "host/debug-panel/MultiTapButton.h"
#include "host/pointers/Keyboard.h"
#include "host/scene/Scenes.h"
#include "host/text/Label.h"
#include "host/ui/OwnParts.h"
#include "host/ui/ScrollView.h"

namespace Host {

// Part looks these names up, so a name changed here must change in the code too. Options and
// Report have equal margins, as one replaces the other. Their 88 at the top clears the title,
// which ends at 16 + 56 = 72, and the actions, which end at 18 + 52 = 70.
static constexpr std::string_view Panel = R"({
  "components": [{"type": "Host.Canvas", "sortingOrder": 3000}, {"type": "Host.CanvasRaycaster"}],
  "children": [
    {"name": "Trigger", "components": [{"type": "Host.RectTransform", "anchor": "top", "size": [96, 24]}],
     "children": [
       {"name": "DebugOpener", "components": [{"type": "Host.Image", "color": "#0000"}, {"type": "Host.Button"}],
        "children": [{"components": [
          {"type": "Host.RectTransform", "anchor": "top", "size": [56, 8], "margin": 5},
          {"type": "Host.Image", "round": true, "color": "#26385A55", "outline": 1, "outlineColor": "#FFFFFF88"}]}]}]},
    {"name": "Window", "components": [{"type": "Host.Image", "color": "#16213699"}],
     "children": [
       {"name": "Card",
        "components": [
          {"type": "Host.RectTransform", "anchor": "stretch", "margin": 32},
          {"type": "Host.Image", "color": "#F4F6FA", "radius": 24}],
        "children": [
          {"name": "Title", "components": [
            {"type": "Host.RectTransform", "anchor": "top-left", "size": [500, 56], "margin": [32, 16]},
            {"type": "Host.Label", "fontSize": 32, "bold": true, "color": "#26385A", "alignment": "Left"}]},
          {"name": "Actions", "components": [
            {"type": "Host.RectTransform", "anchor": "top-right", "size": [500, 52], "margin": [24, 18]},
            {"type": "Host.RowLayout", "align": "right", "spacing": 12}]},
          {"name": "Options",
           "components": [{"type": "Host.RectTransform", "anchor": "stretch", "margin": [24, 88, 24, 24]}],
           "children": [
             {"name": "Categories", "components": [
               {"type": "Host.RectTransform", "anchor": "stretch-left", "size": [340, 0]}]},
             {"name": "Rows", "components": [
               {"type": "Host.RectTransform", "anchor": "stretch", "margin": [360, 0, 0, 0]}]}]},
          {"name": "Report", "components": [
            {"type": "Host.RectTransform", "anchor": "stretch", "margin": [24, 88, 24, 24]}]}]}]}]})";

// Put into Categories, Rows and Report alike. The content grows with its entries and scrolls
// behind the viewport's mask.
static constexpr std::string_view List = R"({
  "components": [{"type": "Host.Image", "radius": 16}],
  "children": [
    {"name": "Viewport",
     "components": [
       {"type": "Host.RectTransform", "anchor": "stretch", "margin": 16}, {"type": "Host.Image", "color": "#0000"},
       {"type": "Host.Mask"}, {"type": "Host.ScrollView", "content": "Content", "edges": "Clamped"}],
     "children": [{"name": "Content", "components": [
       {"type": "Host.RectTransform", "anchor": "stretch-top"},
       {"type": "Host.ColumnLayout", "spacing": 10, "childWidth": "Fill"},
       {"type": "Host.SizeFitter", "height": true}]}]}]})";

// Serves for the actions and the categories. Three actions take 3 * 140 + 2 * 12 = 444 of the 500
// that their row is wide.
static constexpr std::string_view Tab = R"({
  "components": [
    {"type": "Host.LayoutHints", "width": 140, "height": 52},
    {"type": "Host.Image", "color": "#E3E9F3", "radius": 14}, {"type": "Host.Button"}],
  "children": [{"components": [
    {"type": "Host.RectTransform", "anchor": "stretch", "margin": [10, 0]},
    {"type": "Host.Label", "fontSize": 21, "color": "#26385A", "overflow": "Shrink", "readsTags": false}]}]})";

// Tags are not read, so a report that contains "<b>" shows it as text.
static constexpr std::string_view ReportText = R"({"components": [
  {"type": "Host.Label", "fontSize": 22, "color": "#26385A", "alignment": "Left", "readsTags": false}]})";

static Ref<SceneObject> AddTab(SceneObject& row, const std::string& name, const std::string& text, Callback<> press) {
  auto tab = AddPart(row, name, Tab);
  tab->GetBelow<Label>()->SetText(text);
  tab->Get<Button>()->Clicked.Add(std::move(press));
  return tab;
}

Ref<DebugPanelView> DebugPanelView::Create() {
  // The tree is built before the component is added, so OnCreated can already find the parts.
  return AddPart(The<Scenes>().Survivors().Root(), DebugPanel::Name, Panel)->Add<DebugPanelView>();
}

void DebugPanelView::OnCreated() {
  Ref self(this);
  Part("DebugOpener")->Add<MultiTapButton>()->Tapped.Add([self] { self->OpenRequested.Raise(); });
  for (auto name : {"Categories", "Rows", "Report"}) AddPart(*Part(name), "List", List);
  AddTab(*Part("Actions"), "CopyReport", "Copy", {this, &DebugPanelView::CopyReport});
  AddTab(*Part("Actions"), "LeaveReport", "Back", [self] { self->SetReportOpen(false); });
  AddTab(*Part("Actions"), "DebugClose", "Close", [self] { self->CloseRequested.Raise(); });
  // This comes last because it reaches SetReportOpen, which looks up the CopyReport and
  // LeaveReport buttons made above.
  SetOpen(false);
}

// SetOpen and SetReportOpen turn hidden parts on through this, so it has to find inactive ones as
// well.
Ref<SceneObject> DebugPanelView::Part(std::string_view name) const { return Owner().FindBelow(name); }

// Its content, scrolled to the top.
SceneObject& DebugPanelView::Emptied(std::string_view list) const {
  // ShowReport fills its list while the sheet is still hidden, so inactive objects must be
  // searched too.
  auto content = Part(list)->GetBelow<ScrollView>(Inactive::Included)->Content();
  for (auto& entry : content->Owner().Children()) entry->Destroy();
  content->SetAnchoredPosition({0, 0});
  return content->Owner();
}

// The opener and the window take turns. Each call also leaves the report, so a report has to be
// shown after the panel is opened, as DebugPanel::ShowReport does; the other way round it would
// vanish at once.
void DebugPanelView::SetOpen(bool isOpen) {
  Part(DebugPanel::TriggerName)->SetActive(!isOpen);
  Part("Window")->SetActive(isOpen);
  SetReportOpen(false);
}

void DebugPanelView::ShowCategories(const std::vector<std::string>& categories, const std::string& chosen) {
  auto& list = Emptied("Categories");
  for (auto& name : categories) {
    // The callback keeps its own copy of the name, since the list passed in belongs to the caller
    // and is gone by the time of a click.
    auto tab = AddTab(list, "Category", name, [self = Ref(this), name] { self->CategoryChosen.Raise(name); });
    if (name != chosen) continue;
    // The chosen tab swaps its look: the background takes the label's dark color, which must be
    // read before the label turns white.
    tab->Get<Image>()->SetColor(tab->GetBelow<Label>()->Color());
    tab->GetBelow<Label>()->SetColor(Color::White());
  }
}

void DebugPanelView::ShowOptions(const DebugPage::DebugOptions& options) {
  auto& list = Emptied("Rows");
  // Whatever is done in one row refreshes them all.
  for (auto& option : options) DebugOptionRow::Create(list, option)->Used.Add({this, &DebugPanelView::RefreshAll});
}

void DebugPanelView::Refresh(const std::string& property) {
  // Rows are inactive while a report covers them, but must be up to date when "Back" shows them
  // again.
  for (auto& row : Owner().GetAllBelow<DebugOptionRow>(Inactive::Included))
    if (row->Property() == property) row->Refresh();
}

// One option often changes others, and a page need not tell of each.
void DebugPanelView::RefreshAll() {
  // This includes the row that was just used, so it shows what the page's setter made of the
  // input.
  for (auto& row : Owner().GetAllBelow<DebugOptionRow>(Inactive::Included)) row->Refresh();
}

void DebugPanelView::ShowReport(std::string description) {
  // Emptying the list first makes a new report replace the one before.
  AddPart(Emptied("Report"), "Description", ReportText)->Get<Label>()->SetText(std::move(description));
  SetReportOpen(true);
}

void DebugPanelView::SetReportOpen(bool isOpen) {
  Part("Title")->Get<Label>()->SetText(isOpen ? "Report" : DebugPanel::Name);
  Part("Options")->SetActive(!isOpen);
  // The sheet and its two buttons come and go together, while "Close" stays in both states.
  for (auto name : {"Report", "CopyReport", "LeaveReport"}) Part(name)->SetActive(isOpen);
}

// The button is active just while a report is open, so there is a label to read. The text goes out
// through the keyboard's Copied event.
void DebugPanelView::CopyReport() { The<Keyboard>().Copied.RaiseGuarded(Part("Report")->GetBelow<Label>()->Text()); }

}  // namespace Host
