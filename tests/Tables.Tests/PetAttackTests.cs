using ClientLogic.Data;
using Game.Save;

namespace Tables.Tests;

public sealed class PetAttackTests : TableTest
{
    [Fact]
    public void Awakenings_and_souls_are_in_a_pets_attack()
    {
        var folder = Directory.CreateTempSubdirectory("pets").FullName;
        Engine.Singletons.Get<Engine.DataFolder>().Root = folder;
        Write("Character_Baby", """
            INT INT INT INT
            BabyID WakeID AttackValue AttackBaseValue
            -
            1 1 100 10
            2 2 100 10
            """);
        Write("Character_BabyWake", """
            INT SET SET
            WakeID WakeLevelAttrSet BaseAttributes
            -
            1 1=["Attack~+~3"] 1=["pet:Attack%~+~50","allpet:Attack~-~20"]
            2 _ _
            """);
        Write("BabySoul", """
            INT SET
            ID Attributes
            -
            7 1=["allpet:Attack~+~14"];2=["allpet:Attack~+~1000"]
            """);
        Read();
        Assert.Empty(Faults);
        var save = LocalSave.Instance;
        var pet = TableTool.LocalModelManager.Instance.Character_Baby.GetBeanById(1)!;
        Assert.Equal((0, 100, 120), (save.GetBabyDPS(-1, 0, pet), save.GetBabyDPS(0, 0, pet), save.GetBabyDPS(2, 0, pet)));

        save.RunData.BabyList.Add(new DPlayerBabyInfo { BabyID = 1, WakeLevel = 2, Wake2Level = 1 });
        save.RunData.BabyData.BabySoulSkillList.Add(new BabySoulSkillInfo { SkillID = 7, Level = 1 });
        // 100 and twice 3, less 20, and 14 of the soul; half as much again.
        Assert.Equal(150, save.GetBabyDPS(0, 0, pet));
        Assert.Equal(94, save.GetBabyDPS(0, 0, TableTool.LocalModelManager.Instance.Character_Baby.GetBeanById(2)!));
        Assert.Equal(100, save.PetCare.AttackOf(0, 0, pet, isOther: true)); // of a player who has neither
        Engine.Singletons.Reset();
        Directory.Delete(folder, true);
    }
}
