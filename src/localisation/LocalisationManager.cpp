/*
 * Fills a static table of texts, one row for each id and one column for each language, and writes
 * them into labels. OnCreate keeps the sentences with their braces before SetLanguage overwrites
 * the labels, so that each later change of language starts from the original wording. The V key
 * picks a language at random.
 */
#include "LocalisationManager.h"

#include "InterfaceTexts.h"
#include "interface/Label.h"
#include "interface/Pointer.h"
#include "platform/Input.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "scene/Fields.h"

#include <algorithm>

namespace quorvan {

const std::string &LocalisationManager::GetString(int Type) {
    static const std::string unknown = "???";
    if (Type < 0 || Type >= static_cast<int>(contents.size())) {
        Log::Error("Failed to get string ", Type, " in language ", SELECTED_LANGUAGE);
        return unknown;
    }
    // The reference points into the table, which SetLanguage refills, so copy the text to keep it.
    return contents[Type][SELECTED_LANGUAGE];
}

void LocalisationManager::SetLanguage() {
    // This can stand before the range check: an invalid 5 gives en-US here and English below.
    culture = SELECTED_LANGUAGE == LANGUAGE_SPANISH ? "es-ES" : "en-US";
    if (SELECTED_LANGUAGE < 0 || SELECTED_LANGUAGE >= LANGUAGE_COUNT) {
        Log::Error("Invalid language selection");
        SELECTED_LANGUAGE = LANGUAGE_ENGLISH;
    }

    // There are at least as many rows as labels, which keeps the loop over texts in range; a row
    // without an InterfaceText stays blank.
    contents.assign(std::max<std::size_t>(TEXT_COUNT, texts.size()), Row());
    for (const InterfaceText &text : InterfaceTexts)
        contents[text.Id] = {std::string(text.English), std::string(text.Spanish)};

    for (std::size_t i = 0; i < texts.size(); ++i)
        if (Label *label = texts[i])
            label->SetText(contents[i][SELECTED_LANGUAGE]);
    for (std::size_t i = 0; i < wordings.size(); ++i)
        if (Label *label = sentences[i])
            label->SetText(WithCaptions(wordings[i]));
    LanguageSet.Raise();
}

std::string LocalisationManager::WithCaptions(std::string sentence) {
    for (const InterfaceText &text : InterfaceTexts) {
        const std::string name = "{" + std::string(text.English) + "}";
        // The search starts over after each replacement, so a caption named twice is replaced
        // twice.
        for (std::size_t at; (at = sentence.find(name)) != std::string::npos;)
            sentence.replace(at, name.size(), GetString(text.Id));
    }
    return sentence;
}

void LocalisationManager::OnCreate() {
    // An empty slot gets an entry too, because wordings and sentences share their index.
    for (const Label *label : sentences)
        wordings.push_back(label ? label->Text() : "");
    SetLanguage();
}

void LocalisationManager::OnFrame() {
    if (!Input::KeyDown("V") || Pointer::Focus())
        return;
    SELECTED_LANGUAGE = ShowRandom::Range(0, LANGUAGE_COUNT);
    SetLanguage();
}

void LocalisationManager::Describe(Fields &fields) {
    fields("texts", texts);
    fields("sentences", sentences);
}

} // namespace quorvan
