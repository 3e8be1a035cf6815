/*
 * Opens a packed save of an earlier version twice, first directly through the store to note what
 * the player owns, then through a running server at a later date, and compares the two. It also
 * checks that the ids he owns still have a row in the tables of the rules. Saves unpacks such
 * files into a folder that the test creates and deletes, and RecordTests uses it as well.
 */
using System.IO.Compression;

namespace Server.Tests;

/// <summary>Whoever has played an earlier version finds what he had, whatever became of the tables since then.</summary>
public sealed class SavedGameTests : ServerTest
{
    private readonly string folder = Directory.CreateTempSubdirectory("server").FullName;

    public override void Dispose()
    {
        // The server has to let go of its file before the folder can be deleted.
        base.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void All_that_a_player_had_after_five_weeks_is_still_something()
    {
        var file = Saves.Unpack("after-five-weeks", folder);
        string had;
        int paidForTalents;
        // The store is closed at the end of this block, before Serve opens the same file.
        using (var store = new Store(file))
        {
            // Enter logs in as anna, so the character has to belong to that account to be found.
            store.Run("update character set account = 'anna'");
            var player = new Characters(store, TimeProvider.System).Find("anna", 1)!;
            had = WealthOf(player);
            paidForTalents = player.Run.UseTalentPoint;
        }

        Serve(file, new(2026, 12, 28, 20, 0, 0, TimeSpan.Zero));
        Enter();
        var me = Game.Players.Values.Single().Character!;
        Assert.Equal(had, WealthOf(me));
        // Level 42, stage 28 in the last journey of mode 0, and 8 pets.
        Assert.Equal((42, 28, 8), (me.Progress.Level, me.Run.GetWeeksInfo(0, me.Run.GetMaxWeeks(0)).CurStage, me.Run.BabyList.GetSize()));

        var talents = me.Run.TalentData.AsSpan().ToArray().Where(static talent => talent.Point > 0).ToList();
        Assert.NotEmpty(talents);
        // He has what he has paid for, and here and there the half of a point.
        Assert.InRange(me.Run.UseTalentPoint, paidForTalents, paidForTalents * 102 / 100);
        Assert.All(talents, talent => Assert.InRange(talent.Point, 1, Game.Rules.Skill_slotout.GetBeanById(talent.GroupID)!.LevelLimit));

        // Things may also lie in the mail, so attachments count as owned beside the bag and the
        // equipment.
        var sent = Game.Post.MailsOf(me.Id).SelectMany(static mail => mail.MailItemList.ToArray()).Select(static part => part.Item);
        var things = me.Bag.GetItemList().Concat(me.Equipment.EquipBoxInfo.GetItemList())
            .Concat(sent).Where(static item => item.IsValid()).ToArray();
        (string Table, IEnumerable<int> Ids)[] owned =
        [
            ("Equip_equip", things.Select(static item => (int)item.ItemID)),
            ("Gem_gem", things.SelectMany(static item => item.ItemSlots.ItemIDList.GetBuf())
                .Where(static id => ValueHelper.IS_VALID(id) && id > 0).Select(static id => (int)id)),
            ("Character_Baby", me.Run.BabyList.AsSpan().ToArray().Select(static pet => (int)pet.BabyID)),
            ("Quest", me.Quests.DoingQuest.AsSpan().ToArray().Select(static quest => (int)quest.QuestID)),
            ("Achieve", me.Achievements.AchieveList.AsSpan().ToArray().Select(static feat => (int)feat.AchieveID)),
        ];
        // An empty list would pass the next check without testing anything.
        Assert.All(owned, static kind => Assert.NotEmpty(kind.Ids));
        // A failure lists the table and id of whatever has no row any more.
        Assert.Empty(owned.SelectMany(kind =>
            kind.Ids.Where(id => Game.Rules.Store.GetTable(kind.Table)!.GetRow(id) is null).Select(id => $"{kind.Table} {id}")));
    }
}

/// <summary>The files of players, as earlier versions have left them.</summary>
internal static class Saves
{
    /// <returns>Where it lies now.</returns>
    public static string Unpack(string name, string folder)
    {
        // Each save gets the same name, and File.Create overwrites, so a folder holds one unpacked
        // save at a time.
        var file = Path.Combine(folder, "server.db");
        using var packed = new GZipStream(File.OpenRead(Path.Combine(AppContext.BaseDirectory, "saves", name + ".db.gz")),
            CompressionMode.Decompress);
        using var output = File.Create(file);
        packed.CopyTo(output);
        return file;
    }
}
