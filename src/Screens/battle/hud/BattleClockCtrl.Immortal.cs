using Game.Battle;
using Qel.Util;

namespace Screens.Battle;

/// <summary>Shows how strong the immortal has become. When his companions are not beaten in time, he grows until they are.</summary>
public sealed partial class BattleClockCtrl
{
    private const int CompanionMonster = 5117, ImmortalMonster = 5118;
    private const int GrowSeconds = 3;
    private const int LostBuffCount = 5;
    private const int ShineEffect = 10008524, GrowEffect = 10009045;

    [View] private Label immortalInfoTxt = null!;
    [View] private Transform immortalFxParent = null!;

    private readonly SequencePool growth = new(), leaving = new();
    private readonly EffectLoader shineEffect = new();
    private EntityHero? hero;
    private int immortalBuffCount;

    private void InitImmortal()
    {
        EndImmortal();
        immortalInfoTxt.Text = "";
        if (!Run.IsImmortalGame())
            return;
        hero = GameLogic.Self;
        hero?.OnMonsterDead += OnMonsterDead;
    }

    private void EndImmortal()
    {
        growth.Clear();
        leaving.Clear();
        shineEffect.StopLoad();
        hero?.OnMonsterDead -= OnMonsterDead;
        hero = null;
    }

    private void ReadBuffCount()
    {
        if (!Run.IsImmortalGame())
            return;
        immortalBuffCount = Save.CustomData[PlayerSlot.ImmortalBuffs];
        UpdateImmortalBuffCount();
    }

    private void StartPhase()
    {
        SceneObject.SetActive(true);
        ReadBuffCount();
        clock.Clear();
        clock.After(1, TimeCountDown);
        leaving.After(0.5f, () => shineEffect.PlayUIEffect(ShineEffect, immortalFxParent));
    }

    private void UpdateImmortalBuffCount()
    {
        var title = Text(GameLogic.Release.Entity.HaveBossInRoom() ? "永生者本次战斗获得加成：" : "永生者下一次将获得加成：");
        immortalInfoTxt.Text = $"{title}\n{immortalBuffCount}%{Text("Up_Attack")}\n{immortalBuffCount}%{Text("Up_HPMax")}";
        if (Map.IsOpenDoor() || GameLogic.Self?.IsLastMonster() == true)
            KillImmortalTimer();
    }

    private void KillImmortalTimer() => growth.Clear();

    private void StartGrowing()
    {
        LeftTimeText.Text = Text("永生者开始强化自己");
        KillImmortalTimer();
        Grow();

        void Grow() => growth.After(GrowSeconds, () =>
        {
            AddBuff2Immortal();
            Grow();
        });
    }

    private void AddBuff2Immortal()
    {
        SetBuffCount(immortalBuffCount + 1);
        Map.AddBuffToMiniImmortal(1);
    }

    private void RemoveBuff2Immortal()
    {
        SetBuffCount(immortalBuffCount - LostBuffCount);
        Map.AddBuffToMiniImmortal(-LostBuffCount);
    }

    private void ClearBuff2Immortal() => SetBuffCount(0);

    private void SetBuffCount(int count)
    {
        immortalBuffCount = count;
        shineEffect.PlayUIEffect(GrowEffect, immortalFxParent);
        UpdateImmortalBuffCount();
        Save.SetCustomData(PlayerSlot.ImmortalBuffs, count);
    }

    private void OnMonsterDead(EntityBase dead)
    {
        if (dead.ClassID == ImmortalMonster)
        {
            leaving.After(0.21f, static () => GameLogic.Release.Entity.KillAllMonster());
            if (immortalBuffCount != 0)
                ClearBuff2Immortal();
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
                KillImmortalTimer();
            return;
        }

        KillImmortalTimer();
        var last = entities.GetEntities().Find(static entity => entity.IsAlive() && entity.ClassID == CompanionMonster);
        if (last is null)
            return;
        var isInTime = secondsLeft > 0;
        leaving.After(0.2f, () => LetCompanionGo(last, isInTime));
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
            RemoveBuff2Immortal();
        else
            UpdateImmortalBuffCount();
    }
}
