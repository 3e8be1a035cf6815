using Game.Battle;
using Qel.Util;

namespace Screens.Battle;

/// <summary>Shows how strong the immortal has become. When his companions are not beaten in time, he grows until they are.</summary>
public sealed partial class BattleClockCtrl
{
    private const int CompanionID = 5117, ImmortalID = 5118;
    private const int GrowSeconds = 3;
    private const int BuffsLostPerCompanion = 5;
    private const int ShineEffect = 10008524, GrowEffect = 10009045;

    [View] private Label immortalInfoTxt = null!;
    [View] private Transform immortalFxParent = null!;

    private readonly SequencePool growth = new(), delays = new();
    private readonly EffectLoader shineEffect = new();
    private EntityHero? hero;
    private int buffPercent;

    private void InitImmortal()
    {
        EndImmortal();
        buffPercent = 0;
        immortalInfoTxt.Text = "";
        if (!Run.IsImmortalGame())
            return;
        hero = GameLogic.Self;
        hero?.OnMonsterDead += OnMonsterDead;
    }

    private void EndImmortal()
    {
        growth.Clear();
        delays.Clear();
        shineEffect.StopLoad();
        hero?.OnMonsterDead -= OnMonsterDead;
        hero = null;
    }

    private void ReadBuffCount()
    {
        if (!Run.IsImmortalGame())
            return;
        buffPercent = Save.CustomData[PlayerSlot.ImmortalBuffs];
        ShowBuffCount();
    }

    private void StartPhase()
    {
        SceneObject.SetActive(true);
        ReadBuffCount();
        clock.Clear();
        clock.After(1, CountDown);
        delays.After(0.5f, () => shineEffect.PlayUIEffect(ShineEffect, immortalFxParent));
    }

    private void ShowBuffCount()
    {
        var title = Text(GameLogic.Release.Entity.HaveBossInRoom() ? "永生者本次战斗获得加成：" : "永生者下一次将获得加成：");
        immortalInfoTxt.Text = $"{title}\n{buffPercent}%{Text("Up_Attack")}\n{buffPercent}%{Text("Up_HPMax")}";
        if (Map.IsOpenDoor() || GameLogic.Self?.IsLastMonster() == true)
            StopGrowing();
    }

    private void StopGrowing() => growth.Clear();

    private void StartGrowing()
    {
        LeftTimeText.Text = Text("永生者开始强化自己");
        StopGrowing();
        Grow();
        ShowBuffCount();

        void Grow() => growth.After(GrowSeconds, () =>
        {
            StrengthenImmortal();
            Grow();
        });
    }

    private void StrengthenImmortal()
    {
        SetBuffCount(buffPercent + 1);
        Map.AddBuffToMiniImmortal(1);
    }

    private void WeakenImmortal()
    {
        SetBuffCount(buffPercent - BuffsLostPerCompanion);
        Map.AddBuffToMiniImmortal(-BuffsLostPerCompanion);
    }

    private void ClearImmortalBuffs() => SetBuffCount(0);

    private void SetBuffCount(int count)
    {
        buffPercent = count;
        shineEffect.PlayUIEffect(GrowEffect, immortalFxParent);
        ShowBuffCount();
        Save.SetCustomData(PlayerSlot.ImmortalBuffs, count);
    }

    private void OnMonsterDead(EntityBase dead)
    {
        if (dead.ClassID == ImmortalID)
        {
            delays.After(0.21f, static () => GameLogic.Release.Entity.KillAllMonster());
            if (buffPercent != 0)
                ClearImmortalBuffs();
            Map.ClearImmortalBoss();
            return;
        }

        var entities = GameLogic.Release.Entity;
        var isOneLeft = entities.GetActiveEntityCount() == 1
            && Tables.Level_monsterMain.GetRanCount() == 0
            && Map.GetInCreateEntityCount() == 0;
        if (!isOneLeft)
        {
            // Without monsters there is no immortal who could grow.
            if (GameLogic.Self?.IsLastMonster() == true)
                StopGrowing();
            return;
        }

        var lastCompanion = entities.GetEntities().Find(static entity => entity.IsAlive() && entity.ClassID == CompanionID);
        if (lastCompanion is null)
            return;
        StopGrowing();
        var isInTime = secondsLeft > 0;
        delays.After(0.2f, () => LetCompanionGo(lastCompanion, isInTime));
    }

    /// <summary>Lets the last companion leave the fight. If the time is not over yet, the immortal becomes weaker.</summary>
    private void LetCompanionGo(EntityBase companion, bool isInTime)
    {
        if (!companion.IsAlive())
            return;
        SoundManager.Instance?.PlayUI(Sounds.ImmortalLeaves);
        companion.m_AniCtrl?.SetString(AnimationCtrlBase.Dead, "Lichang");
        companion.OnReduceHP(companion, -companion.m_EntityData.CurrentHP, hitBulletData: null, isTimeOff: true);
        TipsUIManager.Instance.ShowByTID("永生者暂时离开了");
        if (isInTime)
            WeakenImmortal();
        else
            ShowBuffCount();
    }
}
