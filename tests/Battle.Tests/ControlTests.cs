/*
 * Drives the hero through the same move calls that the stick makes and checks where he ends up,
 * and drives monster attacks by hand to check when they end and what they leave behind. The
 * constructor puts a hero at the origin for each test case, Push holds the stick at an angle, and
 * Run lets frames pass. Attacker prepares a monster whose own AI is switched off, so that the
 * attack a test starts is the only one.
 */
using System.Numerics;
using Game.Battle;

namespace Battle.Tests;

/// <summary>The stick, the edges of the room, ice, and the hero's own way of attacking.</summary>
public sealed class ControlTests : BattleTest
{
    private readonly EntityHero hero;

    public ControlTests()
    {
        hero = Ground.AddHero(0, 0);
        Run(2);
    }

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    [Fact]
    public void The_stick_moves_the_hero_until_it_is_let_go()
    {
        var moves = new List<bool>();
        hero.OnMoveEvent += moves.Add;
        Push(90);
        Run(60);
        // Sixty frames are one second, so this is a speed of 3.5 units, and 90 degrees points
        // along positive X.
        Assert.Equal(3.5f, hero.position.X, 0.1f);
        Assert.Equal("Run", hero.mAniCtrlBase?.GetCurStateName());
        hero.m_MoveCtrl!.OnMoveEnd(new() { name = ConstString.MoveJoy }, false);
        var there = hero.position;
        Run(30);
        Assert.Equal(there, hero.position);
        // One event for the start and one for the end, none for the frames between.
        Assert.Equal([true, false], moves);
    }

    [Fact]
    public void A_faster_hero_is_faster_at_once()
    {
        Push(0);
        Run(30);
        // He set out from zero, so the position is also the distance of the first 30 frames;
        // doubled speed must add twice as much in the next 30.
        var before = hero.position.Z;
        hero.m_EntityData.ExcuteAttributes("MoveSpeed% + 100");
        Run(30);
        Assert.Equal(2 * before, hero.position.Z - before, 0.2f);
    }

    [Fact]
    public void Who_gets_on_a_surfboard_or_off_it_changes_his_speed_at_once()
    {
        const int SurfSpeed = 9072;
        Push(0);
        var onFoot = Stride();
        hero.SetInSurfing(true);
        GameLogic.SendBuff(hero, hero, SurfSpeed, 1, 0);
        Assert.True(Stride() > 1.3f * onFoot);
        hero.SetInSurfing(false);
        GameLogic.SendRemoveBuff(hero, SurfSpeed);
        Assert.Equal(onFoot, Stride(), 0.05f);

        // The stick stays pushed from the first line on, so each call measures 20 more frames of
        // the same run.
        float Stride()
        {
            var start = hero.position.Z;
            Run(20);
            return hero.position.Z - start;
        }
    }

    /// <summary>
    /// In these rows the side towards positive Z opens at 1 door, negative X at 2 and positive X at
    /// 3, while negative Z stays shut even at 3.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 2, false)]
    [InlineData(1, 0, 3, true)]
    [InlineData(-1, 0, 1, false)]
    [InlineData(-1, 0, 2, true)]
    [InlineData(0, 1, 0, false)]
    [InlineData(0, 1, 1, true)]
    [InlineData(0, -1, 3, false)]
    public void Only_open_doors_lead_out_of_a_room(int x, int z, int doors, bool open)
    {
        Map.opendoorNum = doors;
        Map.mRoomCtrl!.OpenDoor(open);
        // Just 0.1 beyond half the room, where only an open door lets him go on. The depth is
        // scaled by RoomScaleZ, the width is not.
        var edge = new Vector3(x * (Map.width / 2 + 0.1f), 0, z * (Map.height * GameLogic.RoomScaleZ / 2 + 0.1f));
        hero.SetPosition(edge);
        hero.m_MoveCtrl!.SetForceMoveDirection(new(x, 0, z));
        Run(10);
        Assert.Equal(open, Vector3.Distance(edge, hero.position) > 0.1f);
        // Beside the door there is always the wall.
        edge += new Vector3(z, 0, x) * 2;
        // The offset swaps x and z, which moves him along the wall: for the side (1, 0) it adds
        // two units of Z. The forced direction still pushes him outwards.
        hero.SetPosition(edge);
        Run(10);
        Assert.Equal(edge, hero.position);
    }

    [Fact]
    public void On_ice_the_hero_slides_on_and_comes_to_rest()
    {
        hero.m_MoveCtrl!.SetMoveOnIce(0.2f, 0.05f);
        Push(90);
        Run(60);
        hero.m_MoveCtrl.OnMoveEnd(new() { name = ConstString.MoveJoy }, false);
        var released = hero.position.X;
        Run(20);
        Assert.True(hero.position.X > released + 0.3f);
        Run(200);
        var rest = hero.position;
        Run(10);
        // Exact equality, so he must have stopped altogether and not merely be creeping.
        Assert.Equal(rest, hero.position);
    }

    /// <summary>No finger holds the stick quite steadily.</summary>
    [Fact]
    public void On_ice_the_hero_sets_out_for_the_door_as_fast_as_to_the_side()
    {
        // Both slides use the same hero, so Slide sets his place and the ice at its start and
        // takes the ice away at its end.
        Assert.Equal(Slide(90), Slide(0), 0.05f);

        float Slide(float angle)
        {
            hero.SetPosition(new(0, 0, -3));
            hero.m_MoveCtrl!.SetMoveOnIce(0.12f, 0.06f);
            for (var frame = 0; frame < 30; frame++)
            {
                // The angle swings half a degree to each side. Around 0 this flips the sign of X
                // in each frame, around 90 that of Z, and neither may cost speed.
                Push(angle + (frame % 2 == 0 ? 0.5f : -0.5f));
                Run(1);
            }

            hero.m_MoveCtrl.OnMoveEnd();
            hero.m_MoveCtrl.SetMoveOnNomalGround();
            return Vector3.Distance(hero.position, new(0, 0, -3));
        }
    }

    [Fact]
    public void A_hero_that_stands_turns_to_the_nearest_enemy_and_shoots()
    {
        hero.ChangeWeapon(NoWeapon);
        var far = Ground.Add(3003, 5, 5);
        var near = Ground.Add(3003, -3, 0);
        Assert.NotNull(far);
        Assert.NotNull(near);
        var shots = 0;
        hero.Event_OnAttack += () => shots++;
        Run(120);
        Assert.Same(near, hero.m_HatredTarget);
        // The near enemy stands at (-3, 0), which is 270 degrees; the far one is about 7.1 units
        // away.
        Assert.Equal(270, hero.m_AttackCtrl!.GetCurrentAngle(), 1f);
        Assert.True(shots > 0);
        near.KillSelf(false);
        Run(120);
        Assert.Same(far, hero.m_HatredTarget);
        var before = shots;
        Push(0);
        // Walking, he must not shoot, though the far enemy still lives.
        Run(60);
        Assert.Equal(before, shots);
    }

    /// <summary>
    /// The number is how many frames after Init the attack must have ended.
    /// </summary>
    [Theory]
    [InlineData("EntityAttack", 1)]
    [InlineData("EntityAttack1007", 66)]
    [InlineData("EntityAttack5012", 36)]
    [InlineData("EntityAttack1013", 126)]
    public void A_monster_warns_aims_and_fires(string name, int frames)
    {
        var (enemy, attack) = Attacker(name);
        attack.Init(enemy, 1205);
        Run(frames);
        Assert.True(attack.GetIsEnd());
        Assert.StartsWith("Attack", enemy.mAniCtrlBase?.GetCurStateName());
        Assert.Equal(1205, enemy.m_Weapon?.m_Data?.WeaponID);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_attack_that_is_called_off_fires_nothing(bool byDeath)
    {
        var (enemy, attack) = Attacker("EntityAttack1013");
        attack.Init(enemy, 1205);
        // Well inside the 126 frames that this attack is given in the test above.
        Run(10);
        if (byDeath)
            enemy.KillSelf(false);
        else
            attack.UnInstall();
        Run(1);
        Assert.True(attack.GetIsEnd());
        // Longer than the whole attack, so a warning pose that still shows has got stuck.
        Run(180);
        Assert.NotEqual("AttackPrev", enemy.mAniCtrlBase?.GetCurStateName());
    }

    /// <summary>
    /// The case without a pie shows that the shot does hit, which gives the other its meaning.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pie_in_the_face_spoils_the_shot_that_was_being_prepared(bool getsPie)
    {
        const int Pie = 6010;
        var (enemy, attack) = Attacker("EntityAttack");
        var before = hero.m_EntityData.CurrentHP;
        attack.Init(enemy, 1205);
        Run(2);
        if (getsPie)
            GameLogic.SendBuff(enemy, hero, Pie);
        Run(90);
        Assert.Equal(getsPie, hero.m_EntityData.CurrentHP == before);
    }

    /// <summary>
    /// Disarms the hero so that he does not shoot the monster. The attack comes back created but
    /// not begun; the caller starts it with Init and a weapon id.
    /// </summary>
    private (EntityBase, EntityAttackBase) Attacker(string name)
    {
        hero.ChangeWeapon(NoWeapon);
        var enemy = (EntityMonsterBase)Ground.Add(3003, 0, 5)!;
        Run(2);
        // Nobody but the test decides what it does.
        enemy.m_AIBase?.DeInit();
        return (enemy, EntityAttackBase.Create(name)!);
    }

    /// <summary>
    /// Starts and moves in one go without running a frame. Zero degrees is positive Z and 90
    /// positive X; the push lasts until OnMoveEnd or another Push.
    /// </summary>
    private void Push(float angle)
    {
        var data = new JoyData { name = ConstString.MoveJoy, action = "Run", length = 50 };
        data.UpdateDirectionByAngle(angle);
        hero.m_MoveCtrl!.OnMoveStart(data, false);
        hero.m_MoveCtrl.OnMoving(data, false);
    }
}
