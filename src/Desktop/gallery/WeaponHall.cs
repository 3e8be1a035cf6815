using Engine;
using Game.Battle;
using TableTool;

namespace Desktop.Gallery;

/// <summary>Each weapon in the hands of a creature that has it, fired once at a hero who stands still.</summary>
public sealed class WeaponHall(SourceTree sources) : FightHall
{
    /// <summary>The monster that holds the weapons which no other creature has.</summary>
    private const int SpareHolderId = 3006;

    public override string Name => "weapons";

    public override IEnumerable<string> Paths =>
        sources.Rows("Weapon_weapon").Select(static row => ConstString.WeaponClass + row.Key);

    /// <summary>Most weapons show all they do in the first second; some need ten.</summary>
    public override IReadOnlyList<int> PictureFrames => [55, 65, 80, 100, 125, 155, 200, 270, 400, 600];

    protected override void Begin(string path, SparringGround ground, SceneObject stand)
    {
        var weaponId = int.Parse(path.AsSpan(ConstString.WeaponClass.Length));
        // Large enough for a row of small pictures.
        Caption.Add(stand, $"{weaponId}", new(0.5f, 0.01f), fontSize: 80);
        var hero = ground.AddHero();
        hero.ChangeWeapon(0);
        hero.m_EntityData.attribute.Excute("HPMax + 1000000");
        // Companions fight at the hero's side.
        if (EntityBase.MakeWeapon(weaponId) is LockOnWeapon or BarrageWeapon)
        {
            MakeStill(ground.Add(SpareHolderId, x: 0, z: 4));
            hero.ChangeWeapon(weaponId);
            Tweens.After(1, () => hero.m_Weapon?.Attack());
        }
        else if (MakeStill(ground.Add(FindHolderId(weaponId), x: 0, z: 4)) is { } script)
        {
            script.AddAction(new AIBase.ActionAttack(script)
            {
                attackId = weaponId,
                bAttackSpecial = EntityAttackBase.Create($"EntityAttack{weaponId}") is not null,
            });
            script.AddAction(new ActionBasic.ActionWait { waitTime = float.MaxValue });
        }
    }

    /// <summary>A creature that fights with a weapon.</summary>
    private static int FindHolderId(int weaponId)
    {
        var owners = LocalModelManager.Instance.Character_Char.GetAllBeans()
            .Where(row => row.WeaponID == weaponId || row.OtherWeapon?.Contains(weaponId) == true);
        return owners.FirstOrDefault(static row => IsMonster(row.CharID) && HasScript(row))?.CharID ?? SpareHolderId;

        // Pets and helpers are no enemies of a hero.
        static bool IsMonster(int characterId) => LocalModelManager.Instance.Soldier_soldier.GetBeanById(characterId) is not null;

        // A fighter without one cannot attack.
        static bool HasScript(Character_Char row) => AIBase.Create(row.ActionAI ?? $"AI{row.CharID}") is not null;
    }

    /// <summary>Takes all actions from a fighter's script.</summary>
    private static AIBase? MakeStill(EntityBase? fighter)
    {
        var script = (fighter as EntityCallBase)?.m_AIBase;
        script?.ActionClear();
        return script;
    }
}
