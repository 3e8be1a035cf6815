using System.Numerics;

namespace Game.Battle;

// Ground that a walking fighter leaves behind. Which, how often and with which buff stands in the skills.
public class SkillAlone1014 : TrailEffect;
public sealed class SkillAlone1013 : SkillAlone1014;
public sealed class SkillAlone1045 : SkillAlone1014;
public sealed class SkillAlone1047 : SkillAlone1014;
public sealed class SkillAlone1048 : SkillAlone1014;
public sealed class SkillAlone1055 : SkillAlone1014;
public sealed class SkillAlone1077 : SkillAlone1014;
public sealed class SkillAlone1080 : SkillAlone1014;

/// <summary>Wet ground that no fire lengthens.</summary>
public sealed class SkillAlone1056()
    : TrailEffect("Game/SkillPrefab/skillalone1056effect", "Game/SkillPrefab/SkillAlone1056", 1, 1047, 1.5f)
{
    protected override float MoreTime => 0;
}

/// <summary>A comet's tail that no fire lengthens.</summary>
public sealed class SkillAlone9003011 : TrailEffect
{
    protected override float MoreTime => 0;
}

/// <summary>Burning steps, and where the fighter dies a mark that grows and bursts.</summary>
public sealed class SkillAlone9001015() : TrailEffect("Effect/Monster/Eft_RongHuo_01", "Game/SkillPrefab/SkillAlone1014", 1, 1070, 1)
{
    protected override bool isMoreTime => true;

    protected override float MoreTime => 0;

    protected override void OnInstall()
    {
        base.OnInstall();
        On(fighter => ref fighter.OnWillDead, Burst);
    }

    /// <summary>The fighter is gone by then, so the room remembers the burst.</summary>
    private void Burst()
    {
        var position = m_Entity.position;
        var scale = GetFloat("scale", 3);
        var seconds = GetFloat("warntime", 3);
        var ratio = GetHiratio(1);
        var blast = GetInt("exportid", 3500059);
        var damage = GameLogic.GetEntityBeforehit(m_Entity, ratio);
        var kind = GameLogic.GetWeaponDamageType(GameLogic.GetDefaultWeapon(m_Entity));
        var fighter = m_Entity;
        GameLogic.EffectCache(GameLogic.PlayEffect(GetInt("warnid", 3500058), position), seconds);
        if (GameLogic.PlayEffect(GetInt("circleid", 3500075), position) is { } circle)
        {
            GameLogic.EffectCache(circle, seconds);
            Tweens.New().RealTime().Change(seconds, part => circle.Transform.LocalScale = new(part * scale));
        }

        GameLogic.Release.MapCreatorCtrl.After(seconds, () =>
        {
            if (GameLogic.PlaceArea(blast, position, fighter.Exists() ? fighter : null, ratio, size: scale) is not { } area)
                return;
            area.SetHitType(kind);
            area.SetEntityBeforehit(-damage, false);
        }).RealTime();
    }
}

/// <summary>Footprints that do nothing.</summary>
public sealed class SkillAlone1075() : TrailEffect("Game/SkillPrefab/SkillAlone1075Effect", "")
{
    protected override float MoreTime => 0;
}

/// <summary>Part of the templates of such ground.</summary>
public sealed class SkillAlone1014GoodCtrl : SkillAloneGoodCtrlBase;

/// <summary>
/// Drops a field each time when the fighter has walked so far; it gives enemies a buff for some seconds. Something else may go with
/// the fighter as long as it walks.
/// </summary>
/// <param name="shown">What goes with it.</param>
/// <param name="ground">The fields; empty for none.</param>
public abstract class TrailEffect(
    string shown = "Game/SkillPrefab/SkillAlone1014Effect",
    string ground = "Game/SkillPrefab/SkillAlone1014", float distance = 0, int buff = 0, float seconds = 0)
    : SkillAloneBase, IFieldMaker
{
    /// <summary>Seconds after which what went with the fighter is gone.</summary>
    private const float Fades = 5;

    private readonly SkillAlone1014Ctrl ctrl = new();
    private string? look;

    public int debuffs { get; private set; }

    public int SkillLevelBySkillID { get; private set; }

    public float time { get; private set; }

    int IFieldMaker.mSkillLevel => mSkillLevel;

    /// <summary>Fields that stay longer burn by themselves.</summary>
    string? IFieldMaker.SkillEffectPath => look;

    /// <summary>Seconds that another skill has given to all fields of the hero; 0 for none.</summary>
    protected virtual float MoreTime => GameLogic.Self?.m_EntityData.ExtraFireTime ?? 0;

    /// <summary>Whether only the ground burns, and nothing goes with the fighter.</summary>
    protected virtual bool isMoreTime => MoreTime != 0 || GetInt("moretime") == 1;

    protected override void OnInitData()
    {
        debuffs = GetInt("debuff", buff);
        SkillLevelBySkillID = GetInt("skillid", -1);
        time = MoreTime != 0 ? MoreTime : GetFloat("time", seconds);
    }

    protected override void OnInstall()
    {
        look = isMoreTime ? GetStr("respath", shown) : null;
        var companion = look is null ? Accompany(GetStr("respath", shown)) : null;
        ctrl.Init(m_Entity, this, GetStr("respathctrl", ground), GetFloat("distance", distance));
        On(fighter => ref fighter.Event_PositionBy, step =>
        {
            if (companion is not null && !m_Entity.IsChargeBody())
            {
                companion.SetActive(true);
                companion.Transform.Position = m_Entity.position;
            }

            ctrl.OnPositionBy(step);
        });
        OnNextRoom(_ =>
        {
            companion?.SetActive(false);
            ctrl.RemoveGoods();
        });
        AtEnd(ctrl.RemoveGoods);
    }

    private SceneObject Accompany(string path)
    {
        var companion = GameLogic.Release.Effect.Take(path, GameNode.m_PoolParent, active: false);
        AtEnd(() => GameLogic.EffectCache(companion, Fades));
        return companion;
    }
}

/// <summary>Drops the fields of one trail, and knows those that still lie there.</summary>
public sealed class SkillAlone1014Ctrl
{
    private readonly List<SkillAloneGoodCtrlBase> fields = [];
    private EntityBase entity = null!;
    private IFieldMaker maker = null!;
    private string template = "";
    private float distance, walked;

    /// <param name="respath">Template of a field; empty for none.</param>
    /// <param name="createdis">How far its owner walks from one to the next.</param>
    public void Init(EntityBase entity, IFieldMaker alone, string respath, float createdis)
    {
        this.entity = entity;
        maker = alone;
        template = respath;
        distance = createdis;
    }

    /// <summary>Called when its owner has moved, with how far.</summary>
    public void OnPositionBy(Vector3 step)
    {
        walked += step.Length();
        if (template.Length == 0 || walked < distance)
            return;
        walked -= distance;
        CreateField();
    }

    public void RemoveGoods()
    {
        for (var i = fields.Count - 1; i >= 0; i--)
        {
            var field = fields[i];
            OnGoodDeInit(field);
            field.DeInit();
        }
    }

    private void CreateField()
    {
        if (!entity.Exists() || entity.GetIsDead())
            return;
        var ground = GameLogic.Release.Effect.Take(template, GameNode.m_PoolParent, active: true);
        ground.Transform.Position = entity.position;
        if (ground.GetComponent<SkillAloneGoodCtrlBase>() is not { } field)
        {
            Debug.LogErrorOnce($"{template} is no ground.");
            GameLogic.EffectCache(ground);
            return;
        }

        fields.Add(field);
        field.OnGoodDeInit += OnGoodDeInit;
        field.Init(entity, maker);
    }

    private void OnGoodDeInit(SkillAloneGoodCtrlBase field)
    {
        field.OnGoodDeInit -= OnGoodDeInit;
        fields.Remove(field);
    }
}
