using ClientLogic.Data;

namespace Tables.Tests;

public sealed class ItemFightTests : TableTest
{
    [Fact]
    public void An_item_is_worth_what_its_attributes_skills_sockets_and_stars_are()
    {
        Write("EquipAttr_Fight", "INT STRING INT\nID Attribute Fight\n-\n1 Attack 10\n2 Crit% 50\n3 Luck%$ 10\n4 GemSlot 7\n5 Speed% 15");
        Write("Skill_skill", "INT INT\nID SkillFight\n-\n12 30\n13 -1");
        Write("EquipStarUp", "INT SET\nID BaseAttributes\n-\n5 1=[\"Attack~+~1\"];2=[\"Attack~+~2\"]");
        Write("Equip_equip", """
            INT INT STRING SET INT
            Id PropType Attributes AdditionSkills StarUpID
            -
            100 0 ["Attack~+~3","odd"] 0=["12","13","Attack~+~4"] 5
            200 1 ["Attack~+~3"] _ 5
            """);
        Read();
        var item = new DItem { ItemID = 100, Star = 2 };
        item.CommonProp.SetPropertyValue(0, 2, 250, 1);
        item.CommonProp.SetPropertyValue(1, 3, 250, 1);
        // An empty slot ends the row.
        item.CommonProp.SetPropertyValue(3, 1, 1000, 0);
        item.ExtProp.SetPropertyValue(0, 1, 5, 0);
        item.ItemSlots.OpenSlotNum = 2;

        Assert.Equal(30 + 125 + 0 + 50 + (30 + 40) + 14 + 20, item.GetEquipFight(Models));
        item.Star = 1;
        Assert.Equal(309, item.GetEquipFight(Models));
        item.UpDateEquipFight(Models);
        Assert.Equal(299, item.EquipFight);
        Assert.Equal(0, new DItem { ItemID = 200 }.GetEquipFight(Models));

        // 4.2 times 15 is 63, not a little less.
        var quick = new DItem { ItemID = 100, Star = 9 };
        quick.CommonProp.SetPropertyValue(0, 5, 420, 1);
        Assert.Equal(30 + 63 + 70, quick.GetEquipFight(Models));
    }
}
