/*
 * Builds the main list of console commands and holds the helpers that the other menus rely on.
 * CreateNomalList adds buttons through Add; most of them read the input field when pressed, then
 * act on the hero, the map, the saved data or the server. Hero and Map are the guards: both throw
 * when no battle runs, so a command that needs one stops there. Changes to level and experience go
 * to the server first, then into the saved data and the display.
 */
using Game.Battle;
using Qel.Util;
using static Game.Ui.WindowID;

namespace Screens.Console;

// The commands that game masters need most.
public sealed partial class GMCtrl
{
    private const int OblivionSoul = 40005; // an item

    private readonly SequencePool sequencePool = new();
    private bool isHero;

    /// <summary>
    /// Throws rather than returning null, so callers need no check of their own. Code that should
    /// stay quiet without a battle asks GameLogic.Self instead, as Hurt does.
    /// </summary>
    private static EntityHero Hero => GameLogic.Self ?? throw new InvalidOperationException("There is no hero: a battle has to run.");

    private static MapCreator Map
    {
        get
        {
            CheckBattle(); // at home, what is put into the room would wait there for the next battle
            return GameLogic.Release.MapCreatorCtrl;
        }
    }

    private static RoomCell HeroCell => Map.GetRoomXY(Hero.SceneObject.Transform.Position);

    public void CreateNomalList()
    {
        ClearRightList();
        Add("部落挑战入口", static () => WindowUI.ShowWindow(WindowID_BuLuoUI));
        Add("解锁章节", () => UnlockStage(Station.Story));
        Add("解锁英雄之路", () => UnlockStage(Station.HeroRoad));
        Add("解锁赛季", () =>
        {
            // The first season wins when both are open. When neither is, nothing is unlocked.
            var isFirstSeasonOpen = Save.IsCarnivalOpen(GameEvent.SeasonPlay);
            if (isFirstSeasonOpen || Save.IsCarnivalOpen(GameEvent.SeasonPlay2))
                UnlockStage(isFirstSeasonOpen ? Station.Season : Station.Season2);
        });
        Add("跳转地图", UnlockMap, closes: true);
        // The flag belongs to the console and does not follow changes of the mode made elsewhere.
        // It stands for the mode, not for the hero.
        AddValue($"精英模式{isHero}", () =>
        {
            isHero = !isHero;
            GameLogic.Hold.BattleData.SetHeroMode(isHero ? 1 : 0);
            return $"精英模式{isHero}";
        });
        Add("添加装备", AddTyped);
        Add("遗忘之魂", () => AddEquip(OblivionSoul));
        Add("小宝箱钥匙", AddRewardKeyNormal);
        Add("大宝箱钥匙", AddRewardKeyLarge);
        Add("添加命运钥匙", AddDestinyKey);
        Add("添加图纸", () => AddEquip(Fuel.Tinder));
        Add("添加燃料", () => AddEquip(Fuel.Charcoal));
        Add("添加攻击", () => RaiseAttribute("Attack%"));
        Add("添加暴击", () => RaiseAttribute("CritRate%"));
        Add("添加血量", () =>
        {
            RaiseAttribute("HPMax%");
            // Raising the maximum comes first, so that the hero is then healed by the new full
            // amount.
            Hero.m_EntityData.ChangeHP(Hero, Hero.m_EntityData.MaxHP);
        });
        Add("添加血量ABS", () => RaiseAttribute("HPMax"));
        Add("大幅提升", static () =>
        {
            Hero.m_EntityData.attribute.Excute("Attack% + 1000");
            Hero.m_EntityData.attribute.Excute("HPMax% + 1000");
        });
        Add("创建掉落物", () => Map.CreateGoodExtra(GetInputValue(9003), HeroCell.x, HeroCell.y), closes: true);
        Add("神的祝福", static () => WindowUI.ShowWindow(WindowID_EventGodWish), closes: true);
        Add("清理神的祝福", static () => Save.BattleIn?.ForgetWishes(), closes: true);
        Add("神秘商人", static () => WindowUI.ShowWindow(WindowID_EventBlackShop), closes: true);
        Add("技能三选一", () =>
        {
            Hero.NowSkillType = GetInputValue(1);
            WindowUI.ShowWindow(WindowID_GetSkillList);
        }, closes: true);
        Add("设置等级", () =>
        {
            Server.Player_GMLevelUp(GetInputValue(Save.GetLevel()));
            Save.SaveUserInfo(updateUI: true);
        });
        Add("增加经验", () =>
        {
            // The order matters: the experience is added, the user info is saved, and only then
            // does ShowNewLevel look for a level to announce.
            Server.Player_GMAddExp(GetInputValue(100));
            Save.SaveUserInfo(updateUI: true);
            ShowNewLevel();
        });
        Add("离线奖励", ShowOffLine, closes: true);
        Add("是否攻击", static () => Save.PlayerCanAttack = !Save.PlayerCanAttack);
        Add("显示通关数", () => inputText.Text = $"{Save.mStage.MaxLevel}");
        Add("移除所有技能", RemoveSkills);
        Add("MemGC", static () => { });
        // Twice the full health is taken, so the damage exceeds even a full health bar.
        Add("自杀", static () => Hero.OnReduceHP(Hero, -2 * Hero.m_EntityData.MaxHP));
        Add("百分比扣血", Hurt);
        Add("显示引导对话", () => GameLogic.Hold.Guide.ShowGuideChat(GetInputValue(0),
            canTapToClose: true, openDelaySeconds: 0, closeAfterSeconds: 5));
        Add("添加血量OnlyMaxHP", () => Hero.m_EntityData.ExcuteAttributes($"OnlyHPMax + {GetInputValue(100)}"));
        Add("添加血量OnlyMaxHP%", static () => Hero.m_EntityData.attribute.Excute("OnlyHPMax% + 100"));
        Add("重置生产时间", static () => Server.GM_BuildResetUpdateTime());
        Add("播放视频", static () => { });
        Add("首充重置界面", static () =>
        {
            Server.UpdateCustomData(PlayerSlot.StallIsReset, 1, resetsDaily: false);
            Save.OpenChargeResetTipsPanel();
        });
        UpdateRight();
    }

    /// <summary>Unlocks the stage whose number is typed in the field. A second number, after a comma, names another mode.</summary>
    public void UnlockStage(int mode)
    {
        // The mode passed in is only the default: "12" unlocks stage 12 in that mode, "12,3" does
        // so in mode 3. A missing number or one below 1 sends nothing.
        var words = GetInputValueList(',');
        if (Number(words[0]) is { } stage && stage >= 1)
            Server.Item_ReportStageSuccess(stage, words.Length > 1 ? Number(words[1]) ?? mode : mode);
    }

    /// <summary>Sends the hero into the room after the one whose number is typed in the field.</summary>
    public void UnlockMap()
    {
        // Without a number the method ends quietly, even when no battle runs; with one, a battle
        // is required.
        if (Number(inputText.Text) is not { } room)
            return;
        CheckBattle();
        if (GameLogic.Release.Mode.RoomGenerate is not { } rooms)
            return;
        // The typed room is set as the current one before the door is entered, because the door
        // leads on from there: 7 takes the hero to room 8.
        rooms.SetCurrentRoomID(room);
        rooms.EnterDoor("");
    }

    public static void ShowOffLine() => WindowUI.ShowWindow(WindowID_OffLine);

    /// <summary>Fails unless a battle runs.</summary>
    private static void CheckBattle() => _ = Hero;

    /// <summary>
    /// Drops the argument that AddRightButton hands to its command, so that plain actions can be
    /// used.
    /// </summary>
    private void Add(string label, Action command, bool closes = false) => AddRightButton(label, _ => command(), closes);

    /// <summary>
    /// Builds a text such as "Attack% + 50". The percent sign is part of the attribute's name:
    /// "HPMax" and "HPMax%" are two different ones.
    /// </summary>
    private void RaiseAttribute(string attribute) => Hero.m_EntityData.attribute.Excute($"{attribute} + {GetInputValue(100)}");

    private void RemoveSkills()
    {
        // 0 stands for all skills.
        var skill = GetInputValue(0);
        if (skill != 0)
            Hero.RemoveSkill(skill);
        else
            Hero.UnInstallAllSkills(removeBattle: true);
    }

    /// <summary>Takes as many percent of the hero's full health as the field says, unless he has less than that left.</summary>
    private void Hurt()
    {
        if (GameLogic.Self?.m_EntityData is not { } data)
            return;
        // The decimal sign is a point whatever the device's language, and text that is no number
        // counts as 0.
        var percent = float.TryParse(inputText.Text, System.Globalization.CultureInfo.InvariantCulture, out var typed) ? typed : 0;
        var healthBefore = data.CurrentHP;
        // The fraction is cut off: 12.5 percent of 850 is 106.25, so 106 is taken. A loss equal to
        // the health left still goes through; only a larger one is refused.
        var loss = (int)(percent / 100 * data.MaxHP);
        if (healthBefore < loss)
            return;
        data.ChangeHP(entity: null, -loss);
        // Shows the change that really took place, which may differ from the loss asked for, and
        // nothing if the health stayed the same.
        if (data.CurrentHP != healthBefore)
            SelfAttributeData.OnAttributeTips("HPRecoverFixed", data.CurrentHP - healthBefore);
    }

    private void ShowNewLevel()
    {
        if (Save.IsGuideNow || WindowUI.IsWindowOpened(WindowID_GuideChat))
            return;
        // The level is read only after the half second, so the value at that moment counts. Below
        // 1 there is nothing to announce.
        sequencePool.Get().Wait(0.5f).Call(static () =>
        {
            if (Save.ShowUpLevel < 1)
                return;
            WindowUI.ShowWindow(WindowID_LevelUp, new LevelUpProxy(new() { level = Save.ShowUpLevel }));
            // Cleared after the window has received the level, so that the same level is not
            // announced again.
            Save.ShowUpLevel = -1;
        });
    }
}
