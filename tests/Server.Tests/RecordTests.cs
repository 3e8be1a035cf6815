/*
 * Stores a character with this version, rewrites the stored bytes and the text that describes
 * their layout as if another version had written them, and reads the character back. Create, Keep
 * and Open each build a new Characters over the one store, so what Open returns has to come from
 * the store. WriteAs needs a part to change, so Keep comes before it and Open after it. The last
 * test reads a whole packed file instead.
 */
using System.Text;

namespace Server.Tests;

/// <summary>What other versions of the game have stored can be read by this one.</summary>
public sealed class RecordTests : IDisposable
{
    /// <summary>
    /// Sizes in bytes as the store lays them out: an item takes 119, of which the last 10 are its
    /// ExtProp. They have to follow the layout of DItem, or the test cuts the bag in the wrong
    /// places.
    /// </summary>
    private const int ItemSize = 119, ExtPropSize = 10;
    private const string LastOfItem = "\tEquipExtProp ExtProp\n";

    private readonly Store store = new(null);

    public RecordTests() => Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;

    public void Dispose()
    {
        store.Dispose();
        Singletons.Reset();
    }

    [Theory]
    [InlineData("no change", 0, 7)]
    [InlineData("a field less", -ExtPropSize, 0)]
    [InlineData("a field more", 4, 7)]
    public void A_record_inside_of_another_may_have_fewer_fields_or_more(string change, int bytes, int property)
    {
        // The items carry the ids 31 and 32 and the property 7. If the sizes were misjudged, the
        // second item would show it first, as it begins where the first one ends.
        var anna = Create();
        anna.Bag.Add(MakeItem(1));
        anna.Bag.Add(MakeItem(2));
        Keep(anna);
        var bag = store.Find<byte[]>("select data from part where name = 'bag'")!;
        // 2 + 307 / 8 = 2 + 38 = 40 bytes stand before the first item.
        var start = sizeof(ushort) + (300 + 7) / 8;
        // A negative number cuts the end of the item, so -10 leaves 109 bytes; a positive one
        // appends zeros, so 4 makes 123.
        byte[] BytesOf(int item) =>
            [.. bag.AsSpan(start + item * ItemSize, ItemSize + Math.Min(bytes, 0)), .. new byte[Math.Max(bytes, 0)]];
        WriteAs(anna, "bag", [.. bag[..start], .. BytesOf(0), .. BytesOf(1), .. bag[(start + 2 * ItemSize)..]], LastOfItem,
            change switch { "a field less" => "", "a field more" => LastOfItem + "\tInt32 Later\n", _ => LastOfItem });
        anna = Open(anna);
        Assert.Equal([(1, 31, property), (2, 32, property)],
            anna.Bag.GetItemList().Take(2).Select(static item => ((int)item.ItemGUID, (int)item.ItemID, item.ExtProp.ValList[1])));
        // The stage that Keep has set lies behind the items, so it is only right if the reader has
        // skipped exactly the changed length.
        Assert.Equal(9, anna.Bag.GetStage(299));
    }

    [Fact]
    public void A_list_may_have_had_less_room()
    {
        var anna = Create();
        anna.Purse.Amount[39] = 5;
        anna.Purse.Amount[40] = 6;
        Keep(anna);
        // Forty Int32 take 160 bytes, so index 39 is the last that survives and index 40 comes
        // back as 0.
        WriteAs(anna, "purse", store.Find<byte[]>("select data from part where name = 'purse'")![..160],
            "Int32*50 Amount", "Int32*40 Amount");
        anna = Open(anna);
        Assert.Equal((5, 0), (anna.Purse.Amount[39], anna.Purse.Amount[40]));
    }

    [Fact]
    public void What_has_nothing_to_do_with_its_record_any_more_is_set_aside_and_not_misread()
    {
        var anna = Create();
        anna.Progress.Exp = 5;
        anna.Journey.Won = 3;
        Keep(anna);
        // The bytes stay as they are and only the description changes, so the two no longer agree
        // in length. Progress then starts from 0 while the journey, a part of its own, keeps its
        // 3.
        WriteAs(anna, "progress", store.Find<byte[]>("select data from part where name = 'progress'")!,
            "\tUInt64 Chance", "\tInt32 Chance");
        anna = Open(anna);
        Assert.Equal((0, 3, "progress"), (anna.Progress.Exp, anna.Journey.Won, store.Find<string>("select name from unreadable_part")));
    }

    /// <summary>A player of sixteen days.</summary>
    [Fact]
    public void The_file_of_the_first_version_opens()
    {
        var folder = Directory.CreateTempSubdirectory("server").FullName;
        var file = Saves.Unpack("first-version", folder);
        // The second round opens what the first has left behind, so a conversion that spoils the
        // file is noticed too.
        for (var start = 0; start < 2; start++)
            using (var old = new Store(file))
            {
                var id = old.Find<long>("select id from character");
                var vera = new Characters(old, TimeProvider.System).Find(old.Find<string>("select account from character")!, id)!;
                Assert.Equal(("Vera", 30, 1_606_925), (vera.Name, vera.Progress.Level, vera.Purse.GetAmount(3)));
                Assert.Equal((20, 0L),
                    (new Post(old, TimeProvider.System).ListOf(id).Count(mail => mail.ReceiverID == id),
                        old.Find<long>("select count(*) from unreadable_part")));
            }

        Assert.Empty(Directory.GetFiles(folder, "*.bad"));
        Directory.Delete(folder, true);
    }

    private LocalServer.Character Create() => new Characters(store, TimeProvider.System).Create("anna", "anna")!;

    private LocalServer.Character Open(LocalServer.Character character) =>
        new Characters(store, TimeProvider.System).Find("anna", character.Id)!;

    private void Keep(LocalServer.Character character)
    {
        // Stage 299 is a mark near the end of the bag, which the test of changed items looks for
        // after reading.
        character.Bag.SetStage(299, 9);
        var characters = new Characters(store, TimeProvider.System);
        characters.Keep(character);
        characters.Save();
    }

    /// <summary>Another version has stored it, and says so.</summary>
    private void WriteAs(LocalServer.Character character, string name, byte[] data, string field, string old)
    {
        store.Run("update part set data = $data where character = $id and name = $name",
            ("$data", data), ("$id", character.Id), ("$name", name));
        var forms = Encoding.UTF8.GetString(store.Find<byte[]>("select data from part where name = 'form'")!);
        // The first character is overwritten so that the text differs from what this version
        // wrote, even where field and old are the same. Replace changes each place where the field
        // occurs.
        store.Run("update part set data = $forms where name = 'form'",
            ("$forms", Encoding.UTF8.GetBytes("x" + forms[1..].Replace(field, old))));
    }

    private static DItem MakeItem(uint number) => new() { ItemGUID = number, ItemID = 30 + number, ExtProp = { ValList = { [1] = 7 } } };
}
