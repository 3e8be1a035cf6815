using ClientLogic.Data;
using ClientLogic.GameCommon;
using Engine;
using Game.Battle;
using Game.Save;
using TableTool;

namespace Desktop.Gallery;

/// <summary>
/// Shows each effect of a skill in a fight: the hero shoots, walks, is hurt and kills weak monsters, so that every effect has a reason
/// to act.
/// </summary>
public sealed class SkillHall : FightHall
{
    private const int SturdyMonsterId = 3006;
    private const int WeakMonsterId = 3001;
    private const float BeatSeconds = 0.8f;

    /// <summary>Long enough for what charges while the hero walks.</summary>
    private const float WalkSeconds = 0.6f;

    public override string Name => "skills";

    public override IEnumerable<string> Paths => Family<SkillAloneBase>.Names;

    public override IReadOnlyList<int> PictureFrames => [60, 100, 140, 180, 230, 290, 350, 420, 500, 600];

    protected override void Begin(string path, SparringGround ground, SceneObject stand)
    {
        var effectId = int.Parse(path.AsSpan("SkillAlone".Length));
        var row = LocalModelManager.Instance.Skill_skill.GetAllBeans().Find(skill => skill.Effects?.Contains(effectId) == true);
        Caption.Add(stand, row is null ? $"{effectId}" : $"{effectId} {row.SkillName}", new(0.5f, 0.01f), fontSize: 60);
        GiveWeapon(row?.EquipLimit ?? []);
        var hero = ground.AddHero(x: 0, z: -3);
        hero.m_EntityData.attribute.Excute("HPMax + 1000000");
        foreach (var x in (float[])[-2.5f, 0, 2.5f])
            ground.Add(SturdyMonsterId, x, 3)?.m_EntityData.ExcuteAttributes("HPMax", 1000000);
        Tweens.After(BeatSeconds / 2, () => Teach(hero, row?.SkillID ?? 0));
        PlayBeat(ground, hero, 0);
    }

    /// <summary>Some skills work with one kind of weapon only.</summary>
    private static void GiveWeapon(int[] kinds)
    {
        var wornItems = LocalSave.Instance.mEquip.equipsuit_box;
        wornItems.CleanUp();
        var weapon = LocalModelManager.Instance.Equip_equip.GetAllBeans()
            .Find(piece => piece.Position == WornPlace.Weapon && kinds.Contains(piece.Type));
        if (weapon is not null)
            wornItems.Add(new DItem { ItemGUID = 1, ItemID = (uint)weapon.Id, StackCount = 1 }, WornPlace.Weapon);
    }

    /// <summary>
    /// Teaches a skill, and with a skill of a suit all others of that suit, which it may need. Then the hero comes into a room.
    /// </summary>
    private static void Teach(EntityHero hero, int skill)
    {
        var suit = LocalModelManager.Instance.Equip_equipSult.GetAllBeans()
            .Select(static suit => suit.Tiers.SelectMany(suit.SkillsOf).ToArray())
            .FirstOrDefault(skills => skills.Contains(skill));
        foreach (var taughtSkill in suit ?? [skill])
            hero.AddSkillInternal(taughtSkill, 1);
        var room = new RoomGenerateBase.Room();
        room.SetRoomID(2);
        GameLogic.Release.Mode.GotoNextRoom(room);
    }

    private static void PlayBeat(SparringGround ground, EntityHero hero, int beat) => Tweens.After(BeatSeconds, () =>
    {
        if (!ground.Exists() || !hero.Exists())
            return;
        // In every third beat a weak monster comes, on the left and on the right by turns.
        if (beat % 3 == 0)
        {
            var isLeft = beat % 2 == 0;
            ground.Add(WeakMonsterId, x: isLeft ? -1.5f : 1.5f, z: 0);
        }

        // In four beats the hero is hurt once, and walks once.
        if (beat % 4 == 1)
            GameLogic.SendHit_Skill(hero, hero.m_HatredTarget, -100, skillType: 0);
        if (beat % 4 == 3)
        {
            var isWayBack = beat % 8 == 7;
            Walk(hero, isWayBack ? 270 : 90);
        }

        PlayBeat(ground, hero, beat + 1);
    });

    private static void Walk(EntityHero hero, float heading)
    {
        var stick = new JoyData { name = ConstString.MoveJoy, length = 60, action = AnimationCtrlBase.Run };
        stick.UpdateDirectionByAngle(heading);
        // An attack interrupts the walk, so the stick's position is sent in every frame.
        Tweens.New().Change(WalkSeconds, progress =>
        {
            if (progress < 1)
                hero.m_MoveCtrl?.OnServerMoving(stick);
            else
                hero.m_MoveCtrl?.OnServerMoveEnd(stick);
        });
    }
}
