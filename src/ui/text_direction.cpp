#include "ui/text_direction.h"

#include <QTextDocument>
#include <QTextOption>

void TextDirection::correct(QQuickTextDocument* field)
{
    QTextDocument& document = *field->textDocument();
    QTextOption option = document.defaultTextOption();
    if (option.textDirection() == Qt::RightToLeft || !document.toPlainText().isRightToLeft())
        return;
    option.setTextDirection(Qt::RightToLeft);
    // In this direction, Qt swaps left and right. Swap them back.
    option.setAlignment(option.alignment() ^ (Qt::AlignLeft | Qt::AlignRight));
    document.setDefaultTextOption(option);
}
