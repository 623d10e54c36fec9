#include "platform/qt/qt_texts.h"

#include <QCoreApplication>
#include <QLocale>

#include <algorithm>

QtTexts::QtTexts(Show show) : show(std::move(show))
{
    Select(QLocale::system().language() == QLocale::Persian ? "fa" : "en");
}

void QtTexts::Select(std::string_view selected)
{
    if (selected == language || !std::ranges::count(Languages(), selected))
        return;
    language = selected;
    show(QString::fromStdString(language));
}

std::string QtTexts::Get(std::string_view table, std::string_view id) const
{
    return QCoreApplication::translate(std::string(table).c_str(), std::string(id).c_str()).toStdString();
}
