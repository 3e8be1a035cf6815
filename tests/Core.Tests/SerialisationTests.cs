/*
 * Round-trip tests for object graphs, arrays, XML list files and an int-to-string map, through
 * text, bytes or disk. The binary cases either read back what was written or alter single bytes,
 * names or lengths in between and expect the reader to refuse with SerializationException. Thing
 * and Row are the data: Thing has a field for each kind of value under test, Row only a name
 * beside its inherited ID. Files go into the Folder inherited from EngineTest.
 */
using System.Runtime.Serialization;
using Assets.Scripts.Utility;
using Engine.Tests;
using GameFormatters;

namespace Core.Tests;

public sealed class SerialisationTests : EngineTest
{
    [Serializable]
    public sealed class Thing : XmlDataItem
    {
        public string? Name;
        public List<int> Numbers = [];
        public Dictionary<string, float> Weights = [];
        /// <summary>
        /// Points back at the owner in the first test, so the format must carry a reference, not a
        /// nested copy that would never end.
        /// </summary>
        public Thing? Other;
        public DayOfWeek Day;
        public char Letter;
        public decimal Price;
        public List<DateTime> Dates = [];
        public object[] Mixed = [];
        /// <summary>
        /// Left out of the stream: 7 goes in and the default 0 comes back.
        /// </summary>
        [NonSerialized] public int Unsaved;
    }

    [Serializable]
    public sealed class Row : XmlDataItem
    {
        public string? Name;
    }

    [Fact]
    public void An_object_comes_back_with_all_that_it_refers_to()
    {
        var original = new Thing
        {
            ID = 4,
            Name = "chest",
            Numbers = [1, 2],
            Weights = { ["a"] = 1.5f },
            Day = DayOfWeek.Friday,
            Letter = '中',
            Price = 1.25m,
            Dates = [new(2026, 1, 2)],
            Mixed = [5, 2.5f, true, 0.1m, 'x', new DateTime(2026, 1, 2), DayOfWeek.Friday, "text"],
            Unsaved = 7,
        };
        original.Other = original;
        var text = SDerializeToolkit.SerializeToString(original);
        Assert.Equal(0, SDerializeToolkit.StringToBytes(text)[^1]);
        var back = Assert.IsType<Thing>(SDerializeToolkit.DeserializeStringToObject(text));
        Assert.Equal((4, "chest", 1.5f, DayOfWeek.Friday, 0), (back.ID, back.Name, back.Weights["a"], back.Day, back.Unsaved));
        Assert.Equal([1, 2], back.Numbers);
        Assert.Equal(('中', 1.25m), (back.Letter, back.Price));
        Assert.Equal(original.Dates, back.Dates);
        Assert.Equal(original.Mixed, back.Mixed);
        // The cycle must close on the new object itself, not on the original or a second copy.
        Assert.Same(back, back.Other);
        Assert.NotSame(original.Numbers, ((Thing)original.Clone()).Numbers);
    }

    [Fact]
    public void An_array_is_copied_with_its_items_only_if_all_of_them_can_be_cloned()
    {
        var thing = new Thing { ID = 4 };
        // A null item does not stop the cloning; it stays null at its place.
        CopyArray.Copy([thing, null!], out Thing[]? clones);
        Assert.Equal((4, null), (clones![0].ID, clones[1]));
        Assert.NotSame(thing, clones[0]);
        // The same item again, but in an object[]. The element type decides here: object gives no
        // promise of being cloneable, so the new array shares its items.
        CopyArray.Copy([thing], out object[]? shared);
        Assert.Same(thing, shared![0]);
    }

    [Fact]
    public void Only_classes_of_the_game_are_made_from_a_stream()
    {
        // Latin1 maps each byte to one character and back, so the name can be swapped as text
        // without harming other bytes. PadRight keeps the name's length, so nothing after it in
        // the stream moves.
        var bytes = SerializeHelper.SerializeToBinary(new Thing { Name = "x" });
        // The same stream, with the class of the framework that would be harmful to make.
        var text = System.Text.Encoding.Latin1.GetString(bytes)
            .Replace(typeof(Thing).FullName!, "System.IO.FileSystemInfo".PadRight(typeof(Thing).FullName!.Length, 'X'));
        Assert.Throws<SerializationException>(() => SerializeHelper.DeserializeWithBinary(System.Text.Encoding.Latin1.GetBytes(text)));
        // The test class is not marked Serializable, so writing must fail as well, with a
        // different exception from reading.
        Assert.Throws<InvalidOperationException>(() => SDerializeToolkit.SerializeToString(this));
    }

    [Fact]
    public void An_array_comes_back_as_what_it_was()
    {
        // Covers a null and a repeated string, an enum, a jagged array and an array whose one Row
        // is null.
        Array[] originals = [new[] { 1, 2 }, new[] { "a", null, "a" }, new[] { DayOfWeek.Friday }, new[] { 'x' }, new int[][] { [1], [2, 3] }, new Row[1]];
        foreach (var original in originals)
        {
            var back = SDerializeToolkit.DeserializeStringToObject(SDerializeToolkit.SerializeToString(original));
            Assert.Equal(original, back);
            // Equal compares the items only, so the exact array type needs its own check.
            Assert.IsType(original.GetType(), back);
        }
    }

    [Fact]
    public void A_stream_that_was_cut_off_or_spoilt_is_refused()
    {
        var bytes = SerializeHelper.SerializeToBinary(new Thing { Letter = '中', Price = 1.25m });
        // Cuts the stream at each length from 0 to one byte short of whole; no prefix may pass as
        // a smaller object.
        Assert.All(Enumerable.Range(0, bytes.Length),
            length => Assert.Throws<SerializationException>(() => SerializeHelper.DeserializeWithBinary(bytes[..length])));
        // The decimal lies in the stream as the text 1.25; it becomes x.25, which is no number.
        bytes[bytes.AsSpan().IndexOf("1.25"u8)] = (byte)'x';
        Assert.Throws<SerializationException>(() => SerializeHelper.DeserializeWithBinary(bytes));
        // Char and Void both have four letters, so the overwrite changes the element type and no
        // length. An array of Void cannot exist.
        var arrays = SerializeHelper.SerializeToBinary(new char[1][][]);
        "Void"u8.CopyTo(arrays.AsSpan(arrays.AsSpan().IndexOf("Char"u8)));
        Assert.Throws<SerializationException>(() => SerializeHelper.DeserializeWithBinary(arrays));
    }

    [Fact]
    public void A_list_file_keeps_what_is_not_in_the_list()
    {
        var file = Path.Combine(Folder, "list.xml");
        XmlSaveLoad.SaveXmlList(file, [new Row { ID = 7, Name = "old" }, new Row { ID = 9 }]);
        // Rows are merged by ID: 7 is replaced where it stands, 9 is kept though absent from this
        // call, and 2 goes to the end. In the next call the predicate answers false, so row 8 is
        // not stored.
        XmlSaveLoad.SaveXmlList(file, [new Row { ID = 2 }, new Row { ID = 7, Name = "new" }]);
        XmlSaveLoad.SaveXmlList(file, [new Row { ID = 8 }], static _ => false);
        var list = new List<Row>();
        XmlSaveLoad.LoadXmlList(file, list);
        Assert.Equal(["7 new", "9 ", "2 "], list.Select(row => $"{row.ID} {row.Name}"));
        // Nothing was saved under this path; loading must still empty the list, not leave the
        // earlier rows in it.
        XmlSaveLoad.LoadXmlList(file + "?", list);
        Assert.Empty(list);
    }

    [Fact]
    public void A_map_of_two_lists_keeps_the_order_in_which_things_came()
    {
        // Setting an absent key through the indexer adds nothing, which is why 5 is missing from
        // the keys at the end.
        var map = new SerializableDictionaryIntString { [5] = "nothing" };
        foreach (var key in (int[])[3, 1, 2])
            map.Add(key, $"v{key}");
        Assert.StartsWith("1 is contains!", Assert.Throws<ArgumentException>(() => map.Add(1, "")).Message);
        // The tuple is evaluated from left to right: the first Remove takes the key out, the
        // second answers -1, and reading an absent key gives null, not an exception.
        Assert.Equal((1, -1, null), (map.Remove(1), map.Remove(1), map[1]));
        Assert.Equal([3, 2],
            SerializeHelper.DeserializeWithBinary<SerializableDictionaryIntString>(SerializeHelper.SerializeToBinary(map))!.Keys);
    }
}
