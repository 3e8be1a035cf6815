using ClientLogic;
using ClientLogic.Common.ConfigBase;
using TableTool;
using static TableTool.Goods_goods;

namespace Tables.Tests;

public sealed class ModelTests : TableTest
{
    [Theory]
    [InlineData("Attack% + 20", 2000, true, "+", "20%")]
    [InlineData("Attack% - 20", -2000, true, "-", "20%")]
    [InlineData("BulletMax + 100", 100, false, "+", "100")]
    [InlineData("Attack * 5", 0, false, "+", "0")]
    public void An_attribute_text_is_a_name_a_sign_and_a_number(string text, float value, bool percent, string symbol, string shown)
    {
        var data = GetGoodData(text)!;
        Assert.Equal((value, percent), (data.value, data.percent));
        var show = GetGoodShowData(data);
        Assert.Equal((symbol, shown), (show.symbol, show.value));
    }

    [Theory]
    [InlineData("Attack +  20")]
    [InlineData("Attack+20")]
    [InlineData("Attack + much")]
    public void A_malformed_attribute_text_changes_nothing_and_is_reported(string text)
    {
        Assert.Null(GetGoodData(text));
        Assert.Contains(Said, line => line.Contains(text));
    }

    [Theory]
    [InlineData("1.5", 2)]
    [InlineData("2.5", 2)]
    [InlineData("-0.5", 0)]
    public void Constants_are_rounded_to_the_even_number(string value, int expected)
    {
        Write("Config_config", $"INT STRING FLOAT SET\nID Notes Value Value2\n-\n7 a||b {value} 1=5;2=7");
        Read();
        Assert.Equal(expected, Models.Config_config.GetValue<int>(7));
        Assert.Equal(float.Parse(value), Models.Config_config.GetValue<float>(7));
        Assert.Equal([5, 7], Models.Config_config.GetValueList(7));
        Assert.Equal(["a", "", "b"], Models.Config_config.GetNoteStrsList(7));
        Assert.Equal(0, Models.Config_config.GetValue<int>(8));
    }

    [Fact]
    public void A_new_start_in_the_same_process_has_the_new_tables()
    {
        Assert.Equal(0, Models.Config_config.GetValue<int>(7));
        foreach (var value in new[] { 1, 2 })
        {
            Write("Config_config", $"INT FLOAT\nID Value\n-\n7 {value}");
            LogicClientConfig.CleanUp();
            Read();
            Models.InitializeAll();
            Assert.Equal(value, Models.Config_config.GetValue<int>(7));
        }
    }

    [Fact]
    public void What_is_looked_up_follows_tables_that_were_read_anew()
    {
        foreach (var id in new[] { 5, 6 })
        {
            Write("Shop", $"INT INT\nID ShopType\n-\n{id} 3");
            if (id == 5)
                Read();
            else
                Store.ReInit();
            Assert.Equal((id, null), (Store.GetFirstRandShopConf(3)?.Key, Store.GetShopConf(11 - id)));
        }

        Store.SetTable(new Dictionary<string, ConfigTable>());
        Assert.Null(Store.GetShopConf(6));
    }

    [Fact]
    public void Who_waits_for_several_tables_is_told_once_when_all_are_there()
    {
        var told = 0;
        Store.Waiting.AddHandleData("Config_config", "Repeating", () => told++);
        Write("Config_config", "INT FLOAT\nID Value\n-\n7 1");
        Store.Waiting.AddName("Config_config");
        Assert.Equal((0, false), (told, Store.Waiting.IsFinish()));
        Read();
        Assert.Equal((1, true), (told, Store.Waiting.IsFinish()));
    }

    [Fact]
    public void A_constant_that_does_not_fit_its_type_is_an_error()
    {
        Write("Config_config", "INT FLOAT\nID Value\n-\n7 40000");
        Read();
        Assert.Equal(40000, Models.Config_config.GetValue<int>(7));
        Assert.Throws<OverflowException>(() => Models.Config_config.GetValue<short>(7));
    }

    [Fact]
    public void A_cell_that_the_server_changes_counts_at_once_for_its_row_and_for_the_model_when_that_is_read_again()
    {
        Write("Config_config", "INT FLOAT SET\nID Value Value2\n-\n7 1 1=5");
        Read();
        var constants = Models.Config_config;
        Assert.Equal(1, constants.GetValue<int>(7));
        Store.UpdateTableData("Config_config", 7, "Value", "2");
        Store.UpdateTableData("Config_config", 7, "Value2", "1=6");
        Store.UpdateTableData("Config_config", 7, "NoColumn", "1");
        Store.UpdateTableData("NoTable", 7, "Value", "1");
        Assert.Equal((1, 6), (constants.GetValue<int>(7), constants.GetValueList(7)[0]));
        Models.ReloadConfig("Config_config");
        Assert.Equal(2, constants.GetValue<int>(7));
    }

    [Fact]
    public void Skills_find_their_numbers_at_the_next_level_below()
    {
        Write("Skill_skill", """
            INT STRING SET INT
            SkillID Args UpArgs Quality
            -
            1 ["Damage:10","Rate:1.5","Word:ice"] 3=["Damage:30"];1=["Damage:99"] -3
            """);
        Read();
        var skill = Models.Skill_skill.GetBeanById(1)!;
        Assert.Equal([10, 10, 30, 10], new[] { 1, 2, 5, -1 }.Select(level => skill.GetInputParamInt(level, "Damage", 7)));
        Assert.Equal((7, 1.5f, 30f),
            (skill.GetInputParamInt(1, "Rate", 7), skill.GetInputParamFloat(4, "Rate", 7), skill.GetInputParamFloat(4, "Damage", 7)));
        Assert.Equal(("ice", "none"), (skill.GetInputParamStr(2, "Word", "none"), skill.GetInputParamStr(2, "Other", "none")));
        Assert.Equal(0, skill.Quality);
    }

    [Fact]
    public void An_argument_that_says_what_a_revival_gives_is_no_attribute_of_the_skill()
    {
        var args = new NamedArgs();
        args.OnParseArgs("relive_count:RebornCount + 1");
        args.OnParseArgs("Health:HPMax + 5");
        Assert.Equal(["HPMax + 5"], args.TextsAt(1));
    }

    [Fact]
    public void Buffs_take_the_texts_of_the_next_level_below_and_read_their_effects()
    {
        Write("Buff_alone",
            "INT INT SET SET INT\nBuffID DoInterval AllEffect Attributes OverType\n-\n1 0 1=[\"a\"];3=[\"b\"] 0=[\"x\"];2=[\"y\"] 0");
        Read();
        var buff = Models.Buff_alone.GetBeanById(1)!;
        Assert.Equal("abaa", string.Concat(new[] { 2, 7, 0, -1 }.Select(level => buff.GetEffectListByLevel(level)![0])));
        Assert.Equal("xy", string.Concat(new[] { 1, 2 }.Select(level => buff.GetAttributesByLevel(level)![0])));

        var fire = buff.GetGoodDataEvery("HP% - 500/12|hit:3")!;
        Assert.Equal((0.5f, -0.12f, 3), (fire.updatetime, fire.value, fire.GetInputParamInt("hit", 0)));
        Assert.Null(buff.GetGoodDataEvery("HP -"));

        buff.ModifyOverlapCount(2);
        Assert.Equal((2, 1), (buff.OverlapCount, buff.OverType));
        buff.ModifyOverlapCount(-5);
        Assert.Equal((0, 0), (buff.OverlapCount, buff.OverType));
    }

    [Fact]
    public void Places_for_equipment_grow_with_their_level()
    {
        Write("Equip_LevelUp",
            "INT STRING STRING INT\nID Attributes AttributesUp MaxLevel\n-\n0 [\"Attack~+~10\",\"Attack%~+~1\"] [5,2] 3");
        Read();
        Assert.Equal([25f, 700f], Models.Equip_LevelUp.GetEquipAttributes(0, false, 3).Select(data => data.value));
        Assert.Equal([30f, 900f], Models.Equip_LevelUp.GetEquipAttributes(0, true, 3).Select(data => data.value));
        Assert.Empty(Models.Equip_LevelUp.GetEquipAttributes(0, false, 0));
    }

    [Fact]
    public void The_share_of_beaten_players_lies_between_two_steps()
    {
        Write("Beat_beat", "INT INT FLOAT\nID Score Rate\n-\n0 0 0.25\n1 10 0.5\n2 20 0.75");
        Read();
        Assert.Equal("62.5% 37.5% 0.1% 87.5%", string.Join(' ', new[] { 15, 5, 0, 25 }.Select(Models.Beat_beat.GetBeat)));
    }

    [Fact]
    public void Reading_a_cell_makes_no_garbage()
    {
        Write("Character_Char", "INT INT FLOAT STRING\nCharID HP BodyScale ActionAI\n-\n1001 500 1.5 AI1");
        Read();
        float sum = ReadCells();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++)
            sum += ReadCells();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.True(sum > 0);
    }

    private float ReadCells()
    {
        var row = LogicClientConfig.Instance.GetTable("Character_Char")!.GetRow(1001)!;
        return row.GetInt("HP", 0) + row.GetFloat("BodyScale", 0)
            + row.GetString("ActionAI")!.Length + Models.Character_Char.GetBeanById(1001)!.HP;
    }
}
