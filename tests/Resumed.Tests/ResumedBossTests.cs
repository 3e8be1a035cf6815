using ClientLogic.GameCommon;
using Game.Battle;
using Screens.Shared;
using TableTool;

namespace Screens.Tests;

/// <summary>Whoever closes the game in the middle of a fight with a boss meets it once more from the beginning.</summary>
public sealed class ResumedBossTests : RunTest
{
    private const int Rage = 4020, LastRoom = 10;

    [Theory]
    [InlineData(9)]
    [InlineData(20)]
    public void A_boss_that_raged_when_the_game_was_closed_is_calm_and_rages_again(int chapter)
    {
        ComeHomeWith(player =>
        {
            var journey = LocalModelManager.Instance.CarnivalWeeks.GetJourney(chapter);
            player.Run.AddWeeksInfo(Station.Story, journey);
            player.Run.SetMaxWeeks(Station.Story, journey);
            player.Run.SetCurWeeks(Station.Story, journey);
            player.Run.GetWeeksInfo(Station.Story, journey).CurStage = chapter;
        });
        Assert.True(new ModeStart(STATION_TYPE.NORMAL).Begin(chapter));
        Play("wait Battle\nrun 4");
        PlayUntil(AreDoorsOpen);
        Leap(LastRoom);
        for (var visit = 1; visit <= 2; visit++)
        {
            Hero.m_AttackCtrl!.SetCanAttack(false);
            Hero.m_EntityData.Modify_Invincible(true);
            var boss = GameLogic.Release.Entity.GetEntities().First(static foe => foe.IsBoos);
            Assert.InRange(boss.m_EntityData.GetHPPercent(), 0.6f, 1);
            Assert.Equal(0, boss.GetBuffCount(Rage));
            boss.OnReduceHP(null, -boss.m_EntityData.MaxHP * 6 / 10);
            Play("run 2\nback\nrun 1\nclick Button_Continue\nrun 1");
            Assert.Equal((false, 1), (boss.GetIsDead(), boss.GetBuffCount(Rage)));
            if (visit == 1)
                ComeBack();
        }
    }
}
