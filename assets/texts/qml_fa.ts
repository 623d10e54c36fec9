<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="fa" sourcelanguage="en">
<context>
    <name>FleetSetup</name>
    <message>
        <source>YOUR FLEET</source>
        <translation>ناوگان شما</translation>
    </message>
    <message>
        <source>Tap a ship to turn it</source>
        <translation>برای چرخاندن، روی کشتی بزنید</translation>
    </message>
    <message>
        <source>START</source>
        <translation>شروع</translation>
    </message>
</context>
<context>
    <name>Footer</name>
    <message>
        <source>Shop</source>
        <translation>فروشگاه</translation>
    </message>
    <message>
        <source>Fleet</source>
        <translation>ناوگان</translation>
    </message>
    <message>
        <source>Battle</source>
        <translation>نبرد</translation>
    </message>
    <message>
        <source>Weapons</source>
        <translation>سلاح‌ها</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>تنظیمات</translation>
    </message>
</context>
<context>
    <name>Main</name>
    <message>
        <source>Korvane</source>
        <translation>کوروان</translation>
    </message>
</context>
<context>
    <name>MainMenu</name>
    <message>
        <source>VOLCANO</source>
        <translation>آتشفشان</translation>
    </message>
    <message>
        <source>PLAY</source>
        <translation>بازی</translation>
    </message>
</context>
<context>
    <name>MatchBoard</name>
    <message>
        <source>YOUR TURN</source>
        <translation>نوبت شما</translation>
    </message>
    <message>
        <source>FIRE</source>
        <translation>آتش</translation>
    </message>
</context>
<context>
    <name>PlayerPlate</name>
    <message>
        <source>Level %1</source>
        <translation>سطح %1</translation>
    </message>
</context>
<context>
    <name>Victory</name>
    <message>
        <source>VICTORY</source>
        <translation>پیروزی</translation>
    </message>
    <message>
        <source>PLAY AGAIN</source>
        <translation>بازی دوباره</translation>
    </message>
    <message>
        <source>MENU</source>
        <translation>منو</translation>
    </message>
</context>
</TS>
