using System.Globalization;
using Game.Battle;

namespace Screens.Battle;

/// <summary>Shows icons for what helps or harms the hero: curses, artifacts, gods, and skills of equipment and of a season.</summary>
public partial class BattleLevelUICtrl
{
    private const int CurseType = 9; // a type of skills
    private const float TipSeconds = 1, RebuildSeconds = 1.5f, NameSeconds = 3;

    [View]
    private SceneObject CursesTran = null!, CursesItem = null!, GodIconTran = null!,
        GodIconItem = null!, EquipSkillScroll = null!, EquipSkillItem = null!, SeasonSkillContent = null!;

    [View] private Label EquipSkillName = null!;

    private readonly Dictionary<int, CursesItemctrl> curseCells = [], artifactCells = [];
    private readonly Dictionary<int, SceneObject> godIcons = [], seasonSkillIcons = [];
    private readonly Dictionary<int, EquipSkillItemCtrl> equipmentSkillCells = [];
    private readonly HashSet<int> namedSkills = [];
    private Sequence? curseTips, nameTween;

    private static string NumberText(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    private void ClearLists()
    {
        Clear(curseCells);
        Clear(artifactCells);
        foreach (var icon in godIcons.Values.Concat(seasonSkillIcons.Values))
            icon.Destroy();
        godIcons.Clear();
        seasonSkillIcons.Clear();
        foreach (var skill in equipmentSkillCells.Keys.ToList())
            OnEquipSkillBuffRemove(skill);
        namedSkills.Clear();
        HideName();
    }

    /// <summary>Shows a skill of the equipment when it begins, or when its effect adds up once more.</summary>
    private void OnEquipSkillUpdate(int skillID, int buffCount, int maxCount, float holdSeconds)
    {
        if (Tables.EquipSkillTable.GetBeanById(skillID) is null)
            return;
        if (!equipmentSkillCells.TryGetValue(skillID, out var cell))
        {
            cell = EquipSkillItem.Copy(EquipSkillScroll.Find("Content")).GetComponent<EquipSkillItemCtrl>()!;
            equipmentSkillCells[skillID] = cell;
            Explain(skillID, cell);
        }

        cell.SceneObject.SetActive(true);
        cell.Init(skillID, buffCount, maxCount, holdSeconds);
    }

    /// <summary>Names a skill when its icon comes for the first time in a run; a tap on the icon tells what it does.</summary>
    private void Explain(int iconID, EquipSkillItemCtrl cell)
    {
        // A skill with several icons gives each a further digit.
        var skill = Tables.Skill_skill.GetBeanById(iconID) is null ? iconID / 10 : iconID;
        if (Tables.Skill_skill.GetBeanById(skill) is null)
            return;
        cell.SceneObject.GetComponent<Button>()?.Click = () => TipsManager.Instance.ShowSkill(skill, atOnce: true);
        if (!namedSkills.Add(skill))
            return;
        nameTween?.Kill();
        EquipSkillName.Text = LanguageManager.Instance.GetSkillName(skill);
        nameTween = Tweens.After(NameSeconds, HideName);
    }

    private void HideName()
    {
        nameTween?.Kill();
        EquipSkillName.Text = "";
    }

    private void OnEquipSkillBuffRemove(int skillID)
    {
        if (!equipmentSkillCells.Remove(skillID, out var cell))
            return;
        cell.onClose();
        cell.SceneObject.Destroy();
    }

    private static void Clear(Dictionary<int, CursesItemctrl> cells)
    {
        foreach (var cell in cells.Values)
        {
            cell.onClose();
            cell.SceneObject.Destroy();
        }

        cells.Clear();
    }

    /// <summary>
    /// Lists the curses, the longest first. Curses that have ended stay for a moment, while a tip tells what they turned into.
    /// </summary>
    private void UpdateCurses()
    {
        var cursesLeft = FindCurses();
        var endedCurses = curseCells.Keys.Where(id => !cursesLeft.Exists(curse => curse.Skill == id)).ToList();
        for (var i = endedCurses.Count - 1; i >= 0; i--)
            curseCells[endedCurses[i]].OnPlayEffect(i == endedCurses.Count - 1);
        curseTips?.Kill();
        if (endedCurses.Count == 0)
        {
            ShowCurses(cursesLeft);
            return;
        }

        curseTips = Tweens.New()
            .Wait(TipSeconds).Call(() => ShowSuccessors(endedCurses))
            .Wait(RebuildSeconds - TipSeconds).Call(() => ShowCurses(cursesLeft));
    }

    /// <summary>The curses that still last, each with the number of rooms left. The longest comes first.</summary>
    private static List<(int Skill, int Rooms)> FindCurses()
    {
        var curses = new List<(int Skill, int Rooms)>();
        foreach (var (id, passedRooms) in Save.BattleIn?.specskillids ?? [])
        {
            if (Tables.Skill_skill.GetBeanById(id) is not { SkillType: CurseType } row)
                continue;
            var rooms = DoorSkills.DoorsOf(row);
            if (rooms > 0)
                curses.Add((id, rooms - passedRooms));
        }

        curses.Sort(static (a, b) => b.Rooms.CompareTo(a.Rooms));
        return curses;
    }

    /// <summary>Tells the player which skills the ended curses have turned into.</summary>
    private static void ShowSuccessors(List<int> endedCurses)
    {
        for (var i = 0; i < endedCurses.Count; i++)
            if (Save.BattleIn?.specskillidsnew.Remove(endedCurses[i], out var next) == true)
                TipsManager.Instance.ShowSkill(next, atOnce: i == 0);
    }

    private void ShowCurses(List<(int Skill, int Rooms)> curses)
    {
        Clear(curseCells);
        foreach (var (skill, rooms) in curses)
        {
            var cell = AddCurseCell();
            cell.Init(skill, rooms);
            curseCells[skill] = cell;
        }
    }

    private CursesItemctrl AddCurseCell()
    {
        var cell = CursesItem.Copy(CursesTran);
        cell.SetActive(true);
        BattleText.KeepClear(cell, TextRank.Screen);
        return cell.GetComponent<CursesItemctrl>()!;
    }

    /// <summary>Shows that an artifact has used up its rooms.</summary>
    private void OnArtifactEnded(int slotIndex)
    {
        artifactCells.GetValueOrDefault(slotIndex)?.OnCloseShenQi();
        UpdateArtifacts();
    }

    private void UpdateArtifacts()
    {
        if (GameLogic.Self is not { } hero)
            return;
        if (GameLogic.Release.Mode.RoomGenerate is not { } rooms)
        {
            foreach (var cell in artifactCells.Values)
                cell.SceneObject.SetActive(false);
            return;
        }

        var passedRooms = rooms.GetCurrentRoomID();
        // In a resumed run, the current room is not passed yet.
        var isResumed = Save.BattleIn is { } run && (run.Battle_FirstSkill_Key >= 1 || run.Battle_Room_ID > 0);
        if (isResumed && passedRooms != 0)
            passedRooms--;
        foreach (var slotIndex in hero.ArtizanSkillDict.Keys)
            ShowArtifact(slotIndex, Math.Max(0, passedRooms));
    }

    private void ShowArtifact(int slotIndex, int passedRooms)
    {
        var slot = Save.Workshop.SlotAt(slotIndex);
        if (!slot.IsValid() || slot.SlotUseID == ushort.MaxValue)
            return;
        var artifact = Save.Workshop.Find(slot.SlotUseID);
        if (artifact.ID != slot.SlotUseID || Tables.Equip_equip.GetBeanById((int)artifact.ItemID) is null)
            return;
        if (!artifactCells.TryGetValue(slotIndex, out var cell))
        {
            cell = AddCurseCell();
            artifactCells[slotIndex] = cell;
        }

        cell.SceneObject.SetActive(true);
        var maxRooms = Tables.ArtizanLevel.GetBeanById(slotIndex)?.RoomCount(Run.IsHeroMode(), slot.TopLevel) ?? 0;
        var roomsLeftText = maxRooms == -1 ? "<size=33>∞</size>" : Math.Max(0, maxRooms - passedRooms).ToString();
        cell.InitShenQiInfo((int)artifact.ItemID, artifact.ID, roomsLeftText);
    }

    private void UpdateGodList()
    {
        if (GameLogic.Self is not { } hero)
            return;
        foreach (var icon in godIcons.Values)
            icon.SetActive(false);
        var damageBonus = GameLogic.SelfAttribute.GodNumDmgPercent.Value;
        var percent = damageBonus > 0 ? NumberText(damageBonus * 100) + "%" : "";
        foreach (var god in hero.GodList)
        {
            SpriteManager.GetUICommon(Tables.RoomConfig.GetRoomIcon(god), ShowIcon(godIcons, god, GodIconTran, percent));
            // A tap tells what the icon means.
            var tip = Text($"技能类型{god}") + (damageBonus > 0 ? "\n" + Text("神明伤害", percent) : "");
            godIcons[god].GetComponent<Button>()?.Click = () => TipsUIManager.Instance.Show(tip);
        }
    }

    private void ShowSeasonSkillIcon()
    {
        foreach (var icon in seasonSkillIcons.Values)
            icon.SetActive(false);
        foreach (var skill in GameLogic.Self?.GetSeasonSkills() ?? [])
            if (skill.m_Data is { SkillID: var id })
            {
                SpriteManager.GetSkillIconByID(id, ShowIcon(seasonSkillIcons, id, SeasonSkillContent, skill.mSkillLevel.ToString()));
                seasonSkillIcons[id].GetComponent<Button>()?.Click = () => TipsManager.Instance.ShowSkill(id, atOnce: true);
            }

        // Leaves room for the button that loads the weapon, which may stand on this side.
        if (SeasonSkillContent.Transform.Parent is RectTransform row)
            row.OffsetMin = row.OffsetMin with { X = NeedsReloading ? 120 : 0 };
    }

    /// <summary>Shows the icon with this key, which is created at its first use, and returns the picture in it.</summary>
    private Image? ShowIcon(Dictionary<int, SceneObject> icons, int key, SceneObject parent, string text)
    {
        if (!icons.TryGetValue(key, out var icon))
        {
            icon = GodIconItem.Copy(parent);
            BattleText.KeepClear(icon, TextRank.Screen);
            icons[key] = icon;
        }

        icon.SetActive(true);
        icon.Find("damage")?.GetComponent<Label>()?.Text = text;
        return icon.Find("Icon")?.GetComponent<Image>();
    }
}
