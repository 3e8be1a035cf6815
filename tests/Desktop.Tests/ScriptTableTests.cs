using ClientLogic;
using ClientNet.Common;
using Com.Res;
using ContentBuild;
using Engine.Tests;
using Game.App;

namespace Desktop.Tests;

public sealed class ScriptTableTests : EngineTest
{
    private const int PartColumn = 0x2cecf817;

    private readonly LogicClientConfig store = new();

    public ScriptTableTests()
    {
        Write("TableConfig", "STRING\tBOOL\tBOOL\tSET\nType\tCombine\tIsExport\tLuaReadColum\nname\tread\twritten\tleft out\n"
            + "Sample\t1\t1\tNote\nEffect\t1\t1\t\nEffect2\t1\t1\t\nSpirit\t1\t1\t\nHidden\t1\t0\t\n");
        Write("Sample", "INT\tSTRING\tFLOAT\tSET\tSTRING\tSTRING\nID\tName\tRate\tList\tNote\tRare\n-\t-\t-\t-\t-\t-\n"
            + "7\ta \"]]\\ b\t1.5\t1=5;2=(3,4)\tsecret\t\n8\tb\t1.5\t1=5;2=(3,4)\tsecret\tx\n9\tb\t2\t1=5\tsecret\tx\n");
        foreach (var name in (string[])["Effect", "Effect2", "Spirit", "Hidden"])
            Write(name, $"INT\tINT\nID\tPart\n-\t-\n{name.Length}\t2\n1{name.Length}\t3\n");
        store.Init(Folder, fault => Assert.Fail(fault.Message));
        var parts = store.GetTable("Spirit")!;
        parts.valueIntKey![1] = parts.ColHeader[1].valueHash = PartColumn;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Scripts_can_look_things_up_in_the_tables(bool isCompact)
    {
        var output = Path.Combine(Folder, "out");
        ScriptTables.InitLuaConfigTable(store, output, isCompact);
        var scripts = Directory.EnumerateFiles(output, "*.lua", SearchOption.AllDirectories)
            .ToDictionary(file => Path.GetRelativePath(output, file), File.ReadAllText);
        Assert.Equal(["Effect", "Sample", "Spirit0", "Spirit1", "Spirit2", "Spirit3"],
            scripts.Keys.Where(name => name.Contains("DBC")).Select(Path.GetFileNameWithoutExtension).Order());

        scripts["check.lua"] = $$"""
            require "Config.Config"
            require "Config.Names"
            for _, module in pairs(DBCConfig.All_Data) do require(module) end
            local key, rows = ConfigNameKey, DBCConfig[ConfigNameTable.Sample]
            local list = rows[7][key.List]
            assert(rows[7][key.Name] == "a \"]]\\ b" and rows[8][key.Name] == "b" and rows[9][key.Name] == "b")
            assert(rows[7][key.Rate] == 1.5 and rows[8][key.Rate] == 1.5 and rows[9][key.Rate] == 2)
            assert(list[1].KInt == 1 and list[1].IVal == 5 and list[2].Array[2] == 4 and rows[9][key.List][2] == nil)
            assert(rows[7][key.Note] == nil and rows[7][key.Rare] == nil and rows[8][key.Rare] == "x")
            assert(not pcall(function() rows[7].x = 1 end))
            local effects = DBCConfig[ConfigNameTable.Effect]
            assert(effects[6][{{EncryptAPI.CRC2("Part")}}] == 2 and effects[17][{{EncryptAPI.CRC2("Part")}}] == 3)
            assert(DBCConfig.Spirit2[6][{{PartColumn}}] == 2 and DBCConfig.Spirit2[16] == nil and DBCConfig.Spirit3[16] and next(DBCConfig.Spirit0) == nil)
            assert(UI_EVENT_TYPE.UI_EVENT_NEW_PLAYER_END == 36 and GameError.ERR_INVALID_OBJ == 11 and GameError.RET_FAIL == 1)
            """;
        // A developer runs this one from its own folder.
        foreach (var (name, source) in scripts.Where(static script => script.Key.Contains("DBC")).ToArray())
            scripts[name.Replace("Config/", "")] = source;
        scripts["test.lua"] =
            $"collectgarbage = function() return 1 end\n{scripts[Path.Combine("Config", "Configtest.lua")]}\nassert(DBCConfig.Spirit3[16])";

        foreach (var name in (string[])["check.lua", "test.lua"])
        {
            var loader = new LuaLoader();
            loader.AddBundle("test", scripts);
            new ScriptState(loader).DoFile(name);
        }
    }

    private void Write(string name, string text) => File.WriteAllText(Path.Combine(Folder, name + ".txt"), text);
}
