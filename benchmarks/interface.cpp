// Layout and drawing of a full screen of interface elements.
#include "drawing/DrawList.h"
#include "interface/Canvas.h"
#include "interface/Label.h"
#include "interface/Layout.h"
#include "interface/ScrollView.h"
#include "interface/Stack.h"
#include "platform/Window.h"
#include "scene/Scene.h"

#include <benchmark/benchmark.h>

#include <string>

using namespace quorvan;

namespace {

// Builds a canvas with a scroll view over a stack of 1,000 labels, ready for Update and Draw.
// Canvas and First are plain pointers to elements made in Scene, so they serve only as long as
// this object lives.
struct LongList {
    quorvan::Scene Scene;
    quorvan::Canvas *Canvas;
    Label *First = nullptr;

    LongList() {
        Window::OpenInMemory(1280, 720);
        SceneObject *root = Scene.Add("Canvas");
        root->Add<LayoutRect>();
        Canvas = root->Add<quorvan::Canvas>();
        SceneObject *view = root->AddChild("View");
        view->Add<LayoutRect>();
        SceneObject *content = view->AddChild("Content");
        content->Add<LayoutRect>();
        content->Add<Stack>();
        view->Add<ScrollView>()->SetContent(content);
        // Each entry has its own number in the text, so no two labels are alike.
        for (int i = 0; i < 1000; ++i) {
            SceneObject *entry = content->AddChild("Entry");
            entry->Add<LayoutRect>();
            Label *label = entry->Add<Label>();
            label->SetText("1st Infantry Division, " + std::to_string(i) + " men, well supplied");
            // Keeps the label of entry 0 and ignores the later ones.
            First = First ? First : label;
        }
        // Comes last, when the whole tree stands.
        Scene.Begin();
    }
    ~LongList() { Window::Close(); }
};

// The cost of one changed label in a long list, to be read against IdleList, which runs the same
// steps without the change.
void ChangedList(benchmark::State &state) {
    LongList list;
    DrawList drawn;
    int turn = 0;
    for (auto _ : state) {
        // The counter gives a new text in each iteration; a repeated one could pass as no change.
        list.First->SetText("Turn " + std::to_string(++turn));
        list.Canvas->Update(Window::Size());
        // Without this the list would grow by a whole screen in each iteration.
        drawn.Clear();
        list.Canvas->Draw(drawn);
    }
}
BENCHMARK(ChangedList)->Unit(benchmark::kMicrosecond);

void IdleList(benchmark::State &state) {
    LongList list;
    DrawList drawn;
    for (auto _ : state) {
        list.Canvas->Update(Window::Size());
        drawn.Clear();
        list.Canvas->Draw(drawn);
    }
}
BENCHMARK(IdleList)->Unit(benchmark::kMicrosecond);

} // namespace
