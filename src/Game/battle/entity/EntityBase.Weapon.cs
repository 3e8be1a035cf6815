using Engine.Models;
using Game.Core;
using Game.Save;

namespace Game.Battle;

/// <summary>A fighter's weapon, whose class is made by the weapon's id, and its model in the fighter's hand.</summary>
public abstract partial class EntityBase
{
    private const int FirstBowId = 1000;

    private readonly PendingLoad handLoad = new();
    private readonly Dictionary<int, WeaponBase> ownWeapons = [];
    private string? weaponMaterialPath;
    private int handWeaponId;

    /// <summary>The model of the weapon in its hand.</summary>
    public SceneObject? m_WeaponHand { get; private set; }

    /// <summary>Whether the weapon is firing.</summary>
    public bool IsPayAnimation { get; set; }

    public virtual void InitWeapon([IdOf("Weapon_weapon")] int weaponID)
    {
        if (weaponID <= 0)
            return;
        // Monsters take up a weapon for each attack, so each is made once.
        if (!ownWeapons.TryGetValue(weaponID, out var weapon))
        {
            weapon = MakeWeapon(weaponID);
            ownWeapons[weaponID] = weapon;
        }

        m_Weapon = weapon;
        weapon.Init(this, weaponID);
    }

    /// <summary>Makes a weapon by its id. One without a class of its own gets that of its bullet, if there is one.</summary>
    public static WeaponBase MakeWeapon([IdOf("Weapon_weapon")] int id)
    {
        var weapon = WeaponBase.Create($"{ConstString.WeaponClass}{id}");
        if (weapon is null && LocalModelManager.Instance.Weapon_weapon.GetBeanById(id) is { } row)
            weapon = WeaponBase.Create($"{ConstString.WeaponClass}{row.BulletID}");
        return weapon ?? new WeaponBase();
    }

    public void ChangeWeapon([IdOf("Weapon_weapon")] int weaponID)
    {
        m_Weapon?.UnInstall();
        m_Weapon = null;
        InitWeapon(weaponID);
    }

    /// <summary>Draws the weapon when the warning is over.</summary>
    public void OnWarningEnd() => m_AniCtrl?.SendEvent(AnimationCtrlBase.AttackPrev, force: false, playSound: true);

    /// <summary>Fires the weapon that has been drawn, unless something has come over the fighter that keeps it from attacking.</summary>
    public void PlayAttack()
    {
        m_AniCtrl?.SendEvent(AnimationCtrlBase.AttackEnd, force: false, playSound: true);
        if (IsAttackAllowed)
            m_Weapon?.Attack();
    }

    /// <summary>Puts the model of the weapon into the fighter's hand.</summary>
    public virtual void WeaponHandUpdate()
    {
        if (m_Weapon?.m_Data is not { } row)
        {
            PutWeaponAway();
            return;
        }

        // Monsters take up the same weapon again for each attack.
        if (m_WeaponHand.Exists() && handWeaponId == row.WeaponID)
        {
            OnWeaponHandUpdate();
            return;
        }

        PutWeaponAway();
        if (m_Weapon.HandModel is { } path)
            LoadHand(row, path);
    }

    public virtual void OnWeaponHandUpdate()
    {
        if (!string.IsNullOrEmpty(weaponMaterialPath))
            ChangeWeaponHandMat(weaponMaterialPath);
    }

    /// <summary>Lays a look over the weapon in the fighter's hand.</summary>
    public void ChangeWeaponHandMat(string materialPath)
    {
        if (materialPath.Length > 0 && m_WeaponHand?.GetComponentInChildren<Figure>(alsoInactive: true) is { } figure)
            figure.Overlay = materialPath;
    }

    /// <summary>Shows or hides the weapon in the fighter's hand, and what its body throws.</summary>
    public void WeaponHandShow(bool value)
    {
        m_WeaponHand.SetActiveSelf(value);
        m_Body?.Thrown?.SceneObject.SetActive(value);
    }

    public void WeaponStopGet() => handLoad.Stop(GameLogic.EffectStopGet);

    /// <summary>Takes up the weapon that the player wears. One without a row of its own shoots as the first bow does.</summary>
    protected void InitWornWeapon()
    {
        var wornWeaponId = LocalSave.Instance.Equipment().WeaponModel;
        InitWeapon(LocalModelManager.Instance.Weapon_weapon.GetBeanById(wornWeaponId) is null ? FirstBowId : wornWeaponId);
    }

    private void LoadHand(Weapon_weapon row, string path)
    {
        handWeaponId = row.WeaponID;
        var weapon = m_Weapon;
        handLoad.Begin(path, GameLogic.EffectGet(path, handModel =>
        {
            handLoad.End();
            if (handModel is null)
                return;
            if (!this.Exists() || weapon != m_Weapon)
            {
                GameLogic.EffectCache(handModel);
                return;
            }

            TakeInHand(handModel, row);
        }));
    }

    private void TakeInHand(SceneObject handModel, Weapon_weapon row)
    {
        GameTools.SetParentNormal(handModel.Transform, WeaponBase.GetWeaponNode(m_Body, row.WeaponNode) ?? Transform);
        WeaponBase.ShowOwnBow(m_Body, isShown: false);
        m_WeaponHand = handModel;
        GameUtility.ChangeChildLayer(handModel, LayerManager.Player);
        OnWeaponHandUpdate();
    }

    private void UnInstallWeapon()
    {
        m_Weapon?.UnInstall();
        m_Weapon = null;
        PutWeaponAway();
    }

    /// <summary>Takes the model of the weapon out of the hand, so that the next fighter with this body can hold another one.</summary>
    private void PutWeaponAway()
    {
        if (!m_WeaponHand.Exists())
            return;
        if (m_WeaponHand.GetComponentInChildren<Figure>(alsoInactive: true) is { } figure)
            figure.Overlay = null;
        GameLogic.EffectCache(m_WeaponHand);
        WeaponBase.ShowOwnBow(m_Body, isShown: true);
        m_WeaponHand = null;
    }
}

/// <summary>A request for a model, which can be withdrawn until it is answered.</summary>
internal sealed class PendingLoad
{
    private string path = "";
    private int key = -1;

    public void Begin(string path, int key)
    {
        this.path = path;
        this.key = key;
    }

    public void End() => key = -1;

    public void Stop(Action<string, int> stop)
    {
        if (key != -1)
            stop(path, key);
        key = -1;
    }
}
