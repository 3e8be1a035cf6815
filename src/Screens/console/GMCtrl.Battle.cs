/*
 * Fills the console's right-hand list with commands for windows, monsters and goods. Each menu
 * method clears the list, adds its buttons and then calls UpdateRight, or leaves this to
 * FillRightList. The monster commands read their numbers from the input field when they are
 * pressed and meet in AddSoldier, which places the monsters and has SetUpMonster adjust each one.
 * The switches hasShield and isElite are shared by both monster menus and keep their state between
 * them. Whatever goes through Map or Hero throws when no battle runs.
 */
using Game.Battle;
using static Game.Ui.WindowID;

namespace Screens.Console;

// Commands that open windows, create monsters and show their attributes, and drop goods on the ground.
public sealed partial class GMCtrl
{
    private const int FirstBoss = 5000;
    private const int MaxMonsters = 10;
    private const int EliteSkillBase = 9001000; // the ids of elite monsters' skills begin after this number

    /// <summary>
    /// These hold until they are switched again, and they affect only monsters that are created
    /// afterwards.
    /// </summary>
    private bool hasShield, isElite;

    public void CreateUIList()
    {
        ClearRightList();
        Add("打印UI状态", WindowUI.PrintWindowState);
        Add("显示UITips", () =>
        {
            // Stops the command with an exception when there is no hero.
            CheckBattle();
            GameLogic.ShowTextChange(Text("提示：增加%s1", GetInputValue(0)), new(1, 0.73f, 0), HitType.SkillTips);
        }, closes: true);
        Add("乐神神庙", static () => WindowUI.ShowWindow(WindowID_GodMusicPanel), closes: true);
        Add("神灵秘境", static () => WindowUI.ShowWindow(WindowID_GodsPlace), closes: true);
        // The window gets a made-up result that counts as won, so no battle has to end first.
        Add("塔防结束", static () => WindowUI.ShowWindow(WindowID_ResultUI, new ResultProxy(new() { bSuccess = true })), closes: true);
        Add("赛季模式", static () => WindowUI.ShowWindow(WindowID_SeasonModel, new SeasonModelProxy(new())), closes: true);
        // Uses the type stored in the current battle, or type 0 when there is none.
        Add("选择技能", static () => WindowUI.ShowWindow(WindowID_ChooseSkill,
            new ChooseSkillProxy(new() { type = (ChooseSkillProxy.ChooseSkillType)(Save.BattleIn?.leveluptype ?? 0) })),
            closes: true);
        Add("掉落技能", static () =>
        {
            Map.AddDropSkill(Hero.GetRandomSkill());
            WindowUI.ShowWindow(WindowID_GetSkill);
        }, closes: true);
        UpdateRight();
    }

    public void CreateMonsterMenue()
    {
        ClearRightList();
        AddSwitches("({0})");
        Add("杀死所有怪物", static () =>
        {
            // The loop walks a copy, so kills that change the list of entities cannot disturb it.
            // Exists is asked for each one just before its turn, since an earlier kill may have
            // removed it.
            foreach (var entity in GameLogic.Release.Entity.GetEntities().ToArray().Reverse())
                if (entity.Exists() && entity != GameLogic.Self)
                    entity.KillSelf(showHpChange: true);
        });
        Add("创建怪物", () =>
        {
            // The words are the monster's id, the count and the life percentage: "3001 5 200"
            // creates five of monster 3001 with 200 percent, and "3001" alone creates one with
            // 100. Ids that are missing or not above 0 are ignored, which also keeps the cast to
            // uint valid.
            var words = GetInputValueList(' ');
            if (Number(words[0]) is { } monster && monster > 0)
                AddSoldier((uint)monster, words.Length > 2 ? Number(words[2]) ?? 100 : 100, MonsterCount(words));
        });
        Add("普通怪物", () => CreateMonsterList(1));
        Add("怪物Boss", () => CreateMonsterList(2));
        UpdateRight();
    }

    /// <param name="kind">1 for the small ones, 2 for bosses.</param>
    public void CreateMonsterList(int kind)
    {
        ClearRightList();
        AddSwitches("{0}");
        // Any kind other than 1 and 2 lists all rows. Rows without notes stay in; rows whose notes
        // contain one of the two words for souls and gravestones are left out.
        var rows = Tables.Soldier_soldier.GetAllBeans()
            .Where(row => kind switch { 1 => row.CharID <= FirstBoss, 2 => row.CharID >= FirstBoss, _ => true })
            .Where(static row => row.Notes is not { } notes || !notes.Contains("灵魂") && !notes.Contains("墓碑"));
        foreach (var row in rows)
            Add($"{row.CharID}\n{row.Notes}", () =>
            {
                // Here the id comes from the row, so the first word is the life percentage and not
                // the id: "200 5" creates five with 200 percent. The count is the second word in
                // both menus.
                var words = GetInputValueList(' ');
                AddSoldier((uint)row.CharID, Number(words[0]) ?? 100, MonsterCount(words));
            }, closes: true);
        UpdateRight();
    }

    /// <summary>Creates monsters at free places of the room.</summary>
    /// <param name="lifePercent">By how many percent their life is raised. This works only in the first room.</param>
    public void AddSoldier([IdOf("Character_Char")] uint monster, int lifePercent, int count)
    {
        // MonsterCount sets no lower limit, so a count of 0 or less creates nothing.
        for (var i = 0; i < count; i++)
        {
            var data = new MapCreator.CreateData { entityid = (int)monster };
            // Free cells are looked up again for each monster, and one is picked at random. If
            // there are none, x and y keep their default values.
            var cells = Map.GetNearEmptyList(default, out _, Math.Min(Map.width, Map.height), spaceRadius: 1);
            if (cells.Count > 0)
            {
                var position = Map.GetWorldPosition(cells[GameRandom.Range(0, cells.Count)]);
                data.x = position.X;
                // The room lies flat in X and Z, so the world's Z becomes the y of the data.
                data.y = position.Z;
            }

            // Only soldiers get the two marks; other kinds keep the defaults.
            if (MapCreator.GetGoodType((int)monster) == MapCreator.MapGoodType.Soldier)
            {
                data.bShield = hasShield;
                data.m_bElite = isElite;
            }

            Map.CreateEntityOneWorld(data, entity => SetUpMonster(entity, lifePercent));
        }
    }

    public void CreateAttList() => FillRightList(
        GameLogic.Release.Entity.GetEntities().Where(static entity => entity.Exists()),
        static entity => entity.SceneObject.Name,
        static entity =>
        {
            // Asked a second time, because the entity may have died between the listing and the
            // press.
            if (entity.Exists())
                entity.m_EntityData.attribute.DebugValue();
        });

    public void CreateGoodsgoods() =>
        FillRightList(Tables.Goods_goods.GetAllBeans(), static row => $"{row.GoodID}\n{row.Notes}",
            static row => CreateGoods(row.GoodID), closes: true);

    public static void CreateGoods([IdOf("Goods_goods")] int goodsId) => Map.CreateGood(goodsId, HeroCell.x, HeroCell.y);

    /// <summary>How many monsters the second word of the input asks for: one if it is missing, and ten at most.</summary>
    private static int MonsterCount(string[] words) => words.Length > 1 ? Math.Min(Number(words[1]) ?? 1, MaxMonsters) : 1;

    private void SetUpMonster(EntityBase entity, int lifePercent)
    {
        var data = entity.m_EntityData;
        if (Map.RoomID == 0 && !entity.IsBoos)
        {
            // Taken before the life is raised, so it is a share of the original life: with 1000
            // life and 50 percent the shield is 500.
            var shield = (long)(lifePercent / 100f * data.MaxHP);
            data.attribute.Excute($"HPMax% + {lifePercent}");
            // MaxHP is read again after the raise, so the monster is filled up to its new maximum.
            data.ChangeHP(entity, data.MaxHP);
            if (shield > 0 && hasShield)
                data.ExcuteAttributes("AddShieldValue", shield);
        }

        // With the elite switch on, a number from 1 to 20 picks the skill: 3 gives 9001003. Any
        // other number adds no skill.
        var skill = GetInputValue(1);
        if (!isElite || skill is < 1 or > 20)
            return;
        entity.AddSkillAuto(EliteSkillBase + skill, 1);
        entity.m_HPSlider?.UpdateSkillIcon(EliteSkillBase + skill, 0);
    }

    private void AddSwitches(string stateFormat)
    {
        // The format shapes only the first label. After a press, the text returned by the command
        // shows the new state.
        AddValue("护甲怪" + string.Format(stateFormat, hasShield), () =>
        {
            hasShield = !hasShield;
            return $"护甲怪{hasShield}";
        });
        AddValue("精英怪" + string.Format(stateFormat, isElite), () =>
        {
            isElite = !isElite;
            return $"精英怪{isElite}";
        });
    }
}
