using ContentBuild;

namespace Tables.Tests;

/// <summary>What the build says about faulty tables and texts.</summary>
public sealed class TablesKindTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("content").FullName;

    public TablesKindTests()
    {
        Directory.CreateDirectory(Path.Combine(folder, "out"));
        Write("art/names.txt", "# none yet");
        Write("texts/CN_s.txt", "弓\t弓%s1+20%");
        Write("texts/EN.txt", "弓\tBow %s1 +20%");
        Write("tables/TableConfig.txt", "STRING\tBOOL\tINT\tBOOL\nType\tReadPack\tStartLoad\tCombine\n-\nLanguage_lauguage\t1\t1\t0");
        Write("tables/PayGift.txt", "INT\tSTRING\nID\tName\n-\n1\t弓");
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Good_tables_become_files()
    {
        Assert.Equal("", string.Join("\n", Build()));
        Assert.True(File.Exists(Path.Combine(folder, "out/package/Android/ConfigRes/PayGift.dat")));
    }

    [Theory]
    [InlineData("tables/PayGift.txt", "INT\tSTRING\nID\tName\n-\n1\t弓\nx\t弓", "tables/PayGift.txt(5,1)")]
    [InlineData("tables/PayGift.txt", "INT\tSTRING\nID\tName\n-\n1\t矛", "tables/PayGift.txt(4,2)")]
    [InlineData("tables/PayGift.txt", "INT\tSTRING\tSET\nID\tName\tReward1\n-\n1\t弓\t[gift](1,1)", "tables/PayGift.txt(4,3)")]
    [InlineData("tables/PayGift.txt", "INT\tSTRING\tINT\nID\tName\tNoColumn\n-\n1\t弓\t1", "tables/PayGift.txt(2,3)")]
    [InlineData("tables/PayGift.txt", "STRING\tINT\nName\tID\n-\n弓\t1", "tables/PayGift.txt(2,1)")]
    [InlineData("tables/PayGift.txt", "INT\tFLOAT3\nID\tName\n-\n1\t弓", "tables/PayGift.txt(1,2)")]
    [InlineData("tables/Buff_alone.txt", "INT\tSET\nBuffID\tAttributes\n-\n1\t1=[\"Atack% + 5\"]", "tables/Buff_alone.txt(4,2)")]
    [InlineData("tables/Gem_gem.txt", "INT\tSTRING\nID\tAttackPos\n-\n1\t[\"Atack + 5\"]", "tables/Gem_gem.txt(4,2)")]
    [InlineData("tables/Room_room.txt", "INT\tSTRING\nID\tGoodsOffset\n-\n1\t[1,2]\n2\t[1,x]", "tables/Room_room.txt(5,2)")]
    [InlineData("tables/RoomConfig.txt", "INT\tSET\nID\tChildID\n-\n1\t1=2\n2\t1=1", "tables/RoomConfig.txt(4,2)")]
    [InlineData("tables/PayGift.txt", "INT\tSTRING\tBYTE\nID\tName\tLimitCount\n-\n1\t弓\t", "tables/PayGift.txt(4,3)")]
    [InlineData("tables/Fx_fx.txt", "INT\tSTRING\nFxID\tPath\n-\n1\tGame/Effects/none", "tables/Fx_fx.txt(4,2)")]
    [InlineData("tables/Bullet.txt", "INT\tSTRING\nID\tScriptName\n-\n1\tBullet1805", "tables/Bullet.txt(4,2)")]
    [InlineData("tables/Bullet.txt", "INT\tSTRING\nID\tScriptName\n-\n5043\tBullet1001", "tables/Bullet.txt(4,2)")]
    [InlineData("tables/Curve_curve.txt",
        "INT\tSTRING\tSTRING\nID\tUse\tValues\n-\n1\theight\t[\"0,0,0,0\",\"1,1,0,0\"]", "tables/Curve_curve.txt(4,3)")]
    [InlineData("tables/Config_config.txt", "INT\tFLOAT\tSTRING\nID\tValue\tTable\n-\n700\t7050\tPayGift", "tables/Config_config.txt(4,2)")]
    [InlineData("tables/Quest.txt", "INT\tSET\nID\tReward\n-\n1\t[奖金币](2,5)", "tables/Quest.txt(4,2)")]
    [InlineData("tables/Achieve.txt", "INT\tSET\nID\tAwardSet\n-\n11\t[货币奖励](2)", "tables/Achieve.txt(4,2)")]
    [InlineData("tables/Achieve.txt",
        "INT\tINT\tINT\nID\tGroup\tNextAchieveID\n-\n11\t1\t13\n12\t1\t13\n13\t1\t-1", "tables/Achieve.txt(5,1)")]
    [InlineData("tables/Equip_equip.txt",
        "INT\tINT\tINT\tINT\nId\tPropType\tPosition\tEquiModelID\n-\n101\t0\t0\t1019901", "tables/Equip_equip.txt(4,4)")]
    [InlineData("tables/Skill_skill.txt",
        "INT\tINT\tINT\tSTRING\tSET\nSkillID\tSkillIcon\tSkillType\tEffects\tRefuseSkills\n-\n1\t0\t5\t[9001]\t\n2\t0\t6\t[9001]\t1",
        "tables/Skill_skill.txt(4,5)")]
    [InlineData("tables/Skill_skill.txt",
        "INT\tINT\tINT\tSTRING\tSET\nSkillID\tSkillIcon\tSkillType\tEffects\tRefuseSkills\n-\n1\t0\t5\t[9001]\t\n2\t0\t6\t[9002]\t1",
        "tables/Skill_skill.txt(5,5)")]
    [InlineData("tables/QuestFestival.txt", "INT\tINT\nID\tType\n-\n37\t0", "tables/QuestFestival.txt(4,1)")]
    [InlineData("tables/Head.txt", "INT\nID\n-\n900", "tables/Head.txt(4,1)")]
    [InlineData("tables/LevelMonsterMain.txt", "INT\tINT\nID\tCount\n-\n1\t1", "tables/LevelMonsterMain.txt(4,1)")]
    [InlineData("texts/CN_s.txt", "弓\tBow %s1", "texts/CN_s.txt(1,1)")]
    [InlineData("texts/EN.txt", "弓\t弓 %s1", "texts/EN.txt(1,1)")]
    [InlineData("texts/EN.txt", "# weapons\n弓\tBow", "texts/EN.txt(2,1)")]
    [InlineData("texts/EN.txt", "弓\tBow %s1\n弓\tBow %s1", "texts/EN.txt(2,1)")]
    [InlineData("texts/EN.txt", "弓\tBow %s1 +15%", "texts/EN.txt(1,1)")]
    [InlineData("texts/CN_s.txt", "# weapons\n弓\t弓%s1\n矛\t矛", "texts/EN.txt(3,1)")]
    public void A_fault_is_named_with_its_place(string file, string text, string location)
    {
        Write(file, text);
        Assert.Contains(location + ": error", string.Join('\n', Build()).Replace('\\', '/'));
        Assert.Empty(Directory.GetFiles(folder, "*.dat", SearchOption.AllDirectories));
    }

    [Fact]
    public void A_missing_text_hides_no_other_fault()
    {
        Write("texts/CN_s.txt", "弓\t弓%s1\n矛\t矛");
        Write("tables/Bullet.txt", "INT\tSTRING\nID\tScriptName\n-\n1\tBullet1805");
        Assert.Equal(2, Build().Count());
    }

    [Theory]
    [InlineData("Draw", 0)]
    [InlineData("Pull", 1)]
    public void Rules_call_a_button_as_it_calls_itself(string name, int faults)
    {
        Write("texts/CN_s.txt", "弓\t弓%s1\n抽取\t抽取\n规则\t点“抽取”");
        Write("texts/EN.txt", $"弓\tBow %s1\n抽取\tDraw\n规则\tPress \"{name}\"");
        Assert.Equal(faults, Build().Count(static fault => fault.Contains("'规则' does not name 'Draw'")));
    }

    [Fact]
    public void What_stands_in_two_tables_has_one_name()
    {
        Write("texts/CN_s.txt", "弓\t弓%s1\n泉水名称4\t打嗝水\n技能名称5\t打嗝水");
        Write("texts/EN.txt", "弓\tBow %s1\n泉水名称4\tHiccup Water\n技能名称5\tHiccups");
        Write("tables/Skill_skill.txt", "INT\tINT\nSkillID\tSkillIcon\n-\n5\t5");
        Write("tables/God_Spring.txt", "INT\tINT\tINT\nID\tGroupID\tSkillID\n-\n1\t4\t5");
        Assert.Contains(Build(), static fault => fault.Contains("'泉水名称4' and '技能名称5' name the same thing"));
    }

    [Fact]
    public void All_that_a_new_monster_lacks_is_told_at_once()
    {
        Write("tables/Character_Char.txt", "INT\tINT\tINT\tSTRING\nCharID\tTypeID\tWeaponID\tModelID\n-\n3990\t11\t3990\t3990_01");
        Write("tables/Weapon_weapon.txt", "INT\nWeaponID\n-\n1");
        var faults = string.Join('\n', Build());
        Assert.All((string[])["Weapon_weapon", "Soldier_soldier", "Game/Models/3990_01", "AI3990"], lack => Assert.Contains(lack, faults));
    }

    [Fact]
    public void A_monster_may_come_with_a_shield()
    {
        Write("tables/Character_Char.txt", "INT\tINT\nCharID\tTypeID\n-\n3001\t11");
        Write("tables/Soldier_soldier.txt", "INT\nCharID\n-\n3001");
        Write("tables/LevelMonster.txt", "INT\tINT\tINT\nID\tMonsterID\tColumn1\n-\n1\t1\t93001");
        Write("tables/Scene.txt", "INT\tINT\tINT\tINT\nID\tWayNum\tStartMonsterID\tEndMonsterID\n-\n1\t1\t1\t1");
        Assert.Empty(Build());
    }

    private IEnumerable<string> Build() => ContentJob.Run(new TablesKind(), folder, folder, Path.Combine(folder, "out")).Errors;

    private void Write(string file, string text)
    {
        var path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
