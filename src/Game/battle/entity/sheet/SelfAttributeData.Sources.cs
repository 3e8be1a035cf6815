/*
 * Builds the attribute sheet from nothing by walking through the player's belongings and applying
 * the attribute texts found in the tables. Texts go one of two ways: straight into the hero's
 * attributes, or through Excute of the sheet, which can also reach the run. Run and IsOtherPlayer
 * choose whose belongings are read, and a sheet for display leaves out the season and the tribe's
 * defence. Entries without a matching table row add nothing, so most steps simply skip what they
 * cannot find.
 */
using ClientLogic.Data;
using ClientLogic.GameCommon;
using Game.App;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

/// <summary>Collects the player's attributes from all that he has.</summary>
public sealed partial class SelfAttributeData
{
    private const int PlainHero = 1001; // the character without any fashion
    private const int NoFashion = -1;
    private const int FirstFashion = 1; // its character stands for a hero without a fashion

    /// <summary>
    /// A mark inside an attribute text, not part of the attribute; it is cut out before the text is
    /// applied.
    /// </summary>
    private const string ForAllFashions = "all:";

    private static LocalSave Save => LocalSave.Instance;

    private static LocalModelManager Tables => LocalModelManager.Instance;

    /// <summary>
    /// Read anew at each use, so it follows IsOtherPlayer. Methods of Save do not know of this
    /// choice and are told by an argument.
    /// </summary>
    private DPlayerGameRunData Run => IsOtherPlayer ? OtherPlayerInfo.RunData : Save.RunData;

    /// <summary>Whether the sheet is for a battle: then the season and the tribe's defence count too.</summary>
    private bool IsBattle => !IsUIProp;

    /// <summary>Builds everything anew. The order counts: cards raise what the equipment gives.</summary>
    public void InitAttribute()
    {
        ClearBattle();
        // Must come before all that adds to the attributes, because it puts a new object in their
        // place and earlier bonuses would be lost.
        InitCharAttribute();
        // What every hero has, whatever the player owns.
        attribute.Excute("HPMax + 600");
        attribute.Excute("Attack + 100");
        InitCards();
        var equipment = Save.Equipment(IsOtherPlayer);
        equipment.AddGemAttributes(this);
        equipment.AddItemAttributes(this);
        equipment.AddPlaceAttributes(this);
        equipment.AddSuitAttributes(this);
        // With isCombat false the pets add only their attributes here; no skill is taught while
        // the sheet is built.
        InitBabies(isCombat: false);
        UpdateBabyWakeLevelAttributes();
        InitBuildList();
        InitHeroLevelAttr();
        InitDaGongJiangAttr();
        InitArtizanHandbookAttr();
        InitRoleItemAttr();
        InitSeason();
        InitSeasonAddition();
        InitBabySoulAttributes();
        InitBuLuoSupportAttr();
    }

    /// <summary>The attributes of the hero's character, and of the player's fashions.</summary>
    private void InitCharAttribute()
    {
        var box = Run.FashionBox;
        var wornFashion = box.UseFashionID;
        // A hero without a fashion borrows the row of the first one, but only for its character.
        var id = wornFashion == NoFashion ? FirstFashion : wornFashion;
        // A fashion that the table does not know falls back to the first row as well.
        var row = Tables.Fashion_fashion.GetBeanById(id) ?? Tables.Fashion_fashion.GetBeanById(FirstFashion);
        var forms = row?.CharID ?? [];
        // A form number past the end takes the first form: with 2 forms, number 2 gives form 0.
        // Without any forms the plain hero is used.
        var hasChosenForm = box.UseFasionParam < forms.Count;
        attribute = new(hasChosenForm ? forms[box.UseFasionParam] : forms.FirstOrDefault(PlainHero));
        // Asks for the worn fashion, not for id, so that the borrowed row gives no attributes to a
        // hero without a fashion.
        if (wornFashion != NoFashion)
            ApplyAttributes(row?.BaseAttributes.EntryAt(GetFashionLevel(id)));
        GiveFashionLevels(wornFashion);
        GiveFashionQualities();
    }

    /// <summary>
    /// Gives 0 for a fashion that the player does not own.
    /// </summary>
    private int GetFashionLevel(int fashionID)
    {
        foreach (var owned in Run.FashionBox.FashionList.AsSpan())
            if (owned.Key == fashionID)
                return owned.Value;
        return 0;
    }

    /// <summary>What the levels of fashions give. Texts with "all:" count for fashions that are not worn, too.</summary>
    private void GiveFashionLevels(int wornFashion)
    {
        // Levels add up: a fashion of level 3 gives the entries for 1, 2 and 3. For a fashion that
        // is not worn, one mark anywhere in the text lets the whole text count.
        foreach (var owned in Run.FashionBox.FashionList.AsSpan())
            foreach (var entry in Tables.Fashion_fashion.GetBeanById(owned.Key)?.LockAttributes?.Reverse() ?? [])
                if (owned.Value >= entry.KeyInt && entry.StrValue is { } texts
                    && (owned.Key == wornFashion || texts.Contains(ForAllFashions)))
                    ApplyAttributes(texts.Replace(ForAllFashions, ""));
    }

    /// <summary>
    /// Unlike levels, qualities do not add up: only the entry equal to the owned quality counts,
    /// whether the fashion is worn or not.
    /// </summary>
    private void GiveFashionQualities()
    {
        foreach (var owned in Run.FashionBox.FashionChildInfoList.AsSpan())
            foreach (var entry in Tables.Fashion_fashion.GetBeanById(owned.FashionID)?.QualityAttribute?.Reverse() ?? [])
                if (entry.KeyInt == owned.Quality && entry.StrValue is { } texts)
                    ApplyAttributes(texts.Replace(ForAllFashions, ""));
    }

    private void InitCards()
    {
        // Cleared first so that building the sheet again does not count the cards twice.
        ClearCards();
        foreach (var (card, level) in GetLearntCards())
            foreach (var text in Tables.Skill_slotout.GetAttributes(card, level))
                Excute(text, isAdd: true);
    }

    /// <summary>
    /// Brings both sources into one form. The player's own cards come from the saved talents; for
    /// another player the groups and points in the run data serve as card and level.
    /// </summary>
    private IEnumerable<(int Card, int Level)> GetLearntCards()
    {
        if (!IsOtherPlayer)
            return Save.Talents.LearntCards().Select(card => (card.CardID, card.level));
        var cards = new List<(int, int)>();
        // A talent without points is not learnt and is left out.
        foreach (var talent in Run.TalentData.AsSpan())
            if (talent.Point > 0)
                cards.Add((talent.GroupID, talent.Point));
        return cards;
    }

    private void UpdateBabyWakeLevelAttributes()
    {
        // WakeLevel only decides whether the pet counts; Wake2Level chooses the texts.
        foreach (var (row, pet) in GetBattlePets())
            if (pet.WakeLevel > 0)
                foreach (var text in Tables.Character_Baby.GetBabyWakeLevelAttributes(row.BabyID, pet.Wake2Level, prefix: ""))
                    attribute.Excute(text);
    }

    /// <summary>The pets that go into battle.</summary>
    private IEnumerable<(Character_Baby Row, DPlayerBabyInfo Pet)> GetBattlePets()
    {
        // Runs only while a caller loops over it, so the list and the tables are read at that
        // time.
        foreach (var id in Save.GetCombatBabyList(IsOtherPlayer))
        {
            if (Tables.Character_Baby.GetBeanById(id) is not { } row)
                continue;
            var pet = Save.GetBabyInfo(row.BabyID, IsOtherPlayer, isCombat: true);
            // An ID of -1 marks a pet for which there is no record.
            if (pet.BabyID != -1)
                yield return (row, pet);
        }
    }

    private void InitBuildList()
    {
        foreach (var building in Run.BuildList.AsSpan())
            if (building.IsValid())
                foreach (var text in Tables.BuildList.GetAttributes(building.BuildType, building.Level))
                    Excute(text, isAdd: true);
    }

    /// <summary>What the slots for artifacts give by their levels, once the player has the workshop.</summary>
    private void InitDaGongJiangAttr()
    {
        if (!HasWorkshop())
            return;
        foreach (var slot in Run.Artizan.UseArtizan.AsSpan())
        {
            // A slot counts only if it is valid and its row is marked as open.
            if (!slot.IsValid() || Tables.ArtizanLevel.GetBeanById(slot.Slot) is not { IsOpen: 1 } row)
                continue;
            // The two levels of a slot are looked up in separate sets, and both results count. A
            // level without an entry gives null, which is ignored.
            ApplyRunAttributes(row.PropSet.EntryAt(slot.Level));
            ApplyRunAttributes(row.Prop2Set.EntryAt(slot.TopLevel));
        }
    }

    private bool HasWorkshop()
    {
        // A workshop of level 0 does not count as owned.
        foreach (var building in Run.BuildList.AsSpan())
            if (building.BuildType == Building.Workshop && building.Level > 0)
                return true;
        return false;
    }

    /// <summary>The pages of the artisan's book. Equal attributes are added up before they are applied.</summary>
    private void InitArtizanHandbookAttr()
    {
        if (GameConfig.GetValue<int>(Tuning.HasArtifacts) != 1)
            return;
        // Keeps the order in which names first appear, so the sums are applied in that order.
        // "Attack + 5" and "Attack + 3" on two pages become one "Attack + 8".
        var sums = new OrderedDictionary<string, float>();
        foreach (var page in GetFlaggedRows("ArtizanHandbook", Run.Artizan.HandBookFlag))
            foreach (var entry in page.GetDBCList("AttributeSet") ?? [])
                AddText(entry.StrValue);
        // The sign is already in the sum, so a loss is written as plus a negative number. Sums
        // that cancel out are skipped.
        foreach (var (name, sum) in sums)
            if (sum != 0)
                Excute($"{name} + {ValueHelper.ConvertToString(sum)}", isAdd: true);

        void AddText(string? text)
        {
            // Needs a name, a sign and a number with single spaces between them. Shorter texts and
            // unreadable numbers are dropped, and further words are ignored.
            if (text?.Split(' ') is not [var name, var sign, var number, ..] || !ValueHelper.ConvertFloat(number, out var value))
                return;
            var change = value * Goods_goods.GetSymbol(sign);
            if (change != 0)
                sums[name] = sums.GetValueOrDefault(name) + change;
        }
    }

    /// <summary>What the player's portrait and its background give.</summary>
    private void InitRoleItemAttr()
    {
        foreach (var item in (int[])[Run.Head.UseHeadPhoto, Run.Head.UseHeadBottom])
            foreach (var entry in Tables.Head.GetBeanById(item)?.PropSet ?? [])
                ApplyRunAttributes(entry);
    }

    private void InitSeason()
    {
        // Outside a season, or in a sheet for display, there is no row and nothing is added.
        foreach (var entry in FindSeasonRow()?.BaseAttributes ?? [])
            ApplyAttributes(entry);
    }

    private void InitSeasonAddition()
    {
        if (!IsBattle || !Save.IsSeaSonModel())
            return;
        // The season's own station has its own table of blessings; every other station in season
        // mode uses the second one.
        var table = GameLogic.Hold.BattleData.Station == STATION_TYPE.SEASON ? "SeasonAddition" : "SeasonAddition2";
        foreach (var blessing in GetFlaggedRows(table, Run.SeasonAdditionActiveFlagList))
            foreach (var entry in blessing.GetDBCList("PropSet") ?? [])
                ApplyAttributes(entry);
    }

    private void InitBabySoulAttributes()
    {
        // The pattern drops both null and an empty text, so only a real text is applied.
        foreach (var (row, level) in GetRaisedSouls())
            if (Save.PetCare.SoulAttribute(prefix: "", row.Attributes, level) is { Length: > 0 } text)
                attribute.Excute(text);
    }

    /// <summary>The souls of pets that the player has raised.</summary>
    private IEnumerable<(BabySoul Row, int Level)> GetRaisedSouls()
    {
        // Gathered in a list because a loop over a span cannot be paused by yield return.
        var souls = new List<(BabySoul, int)>();
        foreach (var soul in Run.BabyData.BabySoulSkillList.AsSpan())
            if (soul.IsValid() && soul.Level > 0 && Tables.BabySoul.GetBeanById(soul.SkillID) is { } row)
                souls.Add((row, soul.Level));
        return souls;
    }

    /// <summary>The supplies that the tribe has for its defence.</summary>
    private void InitBuLuoSupportAttr()
    {
        // Supplies count only while a battle is a defence.
        if (!IsBattle || !GameLogic.Hold.BattleData.IsDefence)
            return;
        foreach (var supply in Save.RunData.GuardTribe.Logistics.AsSpan())
            foreach (var entry in Tables.GuardTribeLogistics.GetBeanById(supply.LogisticsID)?.BaseAttributes ?? [])
                ApplyAttributes(entry);
    }

    /// <summary>The row of the season that is played; null outside of one.</summary>
    private Season? FindSeasonRow() =>
        IsBattle && SeasonEdition.Of(Save.IsHeroMode()) is { } season ? Tables.Season.GetBeanById(season.Row) : null;

    /// <summary>The rows of a table whose flags are set.</summary>
    private static IEnumerable<RowData> GetFlaggedRows(string table, CustomBitArray flags)
    {
        foreach (var row in LogicClientConfig.Instance.GetTable(table)?.AllData ?? [])
        {
            // A row without a flag gets -1 and is left out, which also keeps a negative index away
            // from the bits.
            var flagIndex = row.GetInt("Flag", -1);
            if (flagIndex >= 0 && flags[flagIndex])
                yield return row;
        }
    }

    /// <summary>Applies attribute texts to the hero's own attributes.</summary>
    private void ApplyAttributes(DBCKeyValue? entry) => ApplyAttributes(entry?.StrValue);

    /// <summary>
    /// Splits the text into single attributes and changes only the hero's own; null and empty texts
    /// do nothing.
    /// </summary>
    private void ApplyAttributes(string? texts)
    {
        if (string.IsNullOrEmpty(texts))
            return;
        foreach (var text in Utils.ParseStringToString(texts) ?? [])
            attribute.Excute(text);
    }

    /// <summary>Applies attribute texts that may also concern the whole run, or the hero's next levels.</summary>
    private void ApplyRunAttributes(DBCKeyValue? entry)
    {
        if (string.IsNullOrEmpty(entry?.StrValue))
            return;
        // Uses Excute of the sheet, not that of attribute; with the latter, texts about the run
        // would not get there.
        foreach (var text in Utils.ParseStringToString(entry.StrValue) ?? [])
            Excute(text, isAdd: true);
    }
}
