using ClientLogic;
using ClientNet.Common;
using Com.Res;
using ContentBuild;
using Engine.Tests;
using Game.App;

namespace Desktop.Tests;

public sealed class ScriptTableTests : EngineTest
{
    [Fact]
    public void Scripts_can_look_things_up_in_a_table()
    {
        File.WriteAllText(Path.Combine(Folder, "TableConfig.txt"), "STRING\tBOOL\nType\tCombine\nname\tread\nSample\t1\n");
        File.WriteAllText(Path.Combine(Folder, "Sample.txt"), "INT\tSTRING\tFLOAT\tSET\nID\tName\tRate\tList\n-\t-\t-\t-\n7\ta \"]]\\ b\t1.5\t1=5;2=(3,4)\n");
        var store = new LogicClientConfig();
        store.Init(Folder, fault => Assert.Fail(fault.Message));

        var loader = new LuaLoader();
        loader.AddBundle("test", new Dictionary<string, string>
        {
            ["Sample.lua"] = ScriptTables.Source(store.GetTable("Sample")!),
            ["Names.lua"] = ScriptTables.InitConfigTable([store.GetTable("Sample")!]),
            ["check.lua"] = $"""
                require "Sample"
                require "Names"
                local key = ConfigNameKey
                local row = DBCConfig[ConfigNameTable.Sample][7]
                local list = row[{EncryptAPI.CRC2("List")}]
                return row[key.Name], row[key.Rate] + list[1].IVal + list[2].Array[2], pcall(function() row.x = 1 end)
                """,
        });
        var answers = new ScriptState(loader).DoFile("check.lua");
        Assert.Equal(("a \"]]\\ b", 10.5, false), (answers[0].Read<string>(), answers[1].Read<double>(), answers[2].Read<bool>()));
    }
}
