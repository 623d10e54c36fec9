<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en" sourcelanguage="en">
<context>
    <name>WeaponsTab</name>
    <message numerus="yes">
        <source>Equip %n more weapon(s)</source>
        <translation>
            <numerusform>Equip one more weapon</numerusform>
            <numerusform>Equip %n more weapons</numerusform>
        </translation>
    </message>
</context>
</TS>
