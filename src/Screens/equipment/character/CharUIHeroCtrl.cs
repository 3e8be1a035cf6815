using Engine.Drawing;
using Engine.Models;
using Game.Battle;
using Qel.Util;

namespace Screens.Equipment;

/// <summary>
/// The hero as a model inside a window, with his clothes, weapon, wings and pets. Screens call InitWeapon, InitCloth and Show, in
/// this order.
/// </summary>
public sealed partial class CharUIHeroCtrl : Component
{
    // What the hero is shown for
    private const int WeaponShow = 0, ResultScreen = 1;
    public const int Standing = 2;

    private const int WinRow = 220, LossRow = 221, AfterLossRow = 222; // in Config_config
    private const int WeaponSoundRows = 200; // plus the kind of a weapon: the row of its sound
    private const int CheerEffect = 10008067;
    private const float FadeSeconds = 0.2f;

    [View] private SceneObject child = null!;
    [View] private RawImage mPicture = null!;

    private readonly SequencePool steps = new();
    private readonly EffectLoader light = new() { IsBehind = true };
    private ModelPicture? picture;
    private BodyMask? body;
    private SceneObject? weaponModel, wingModel;
    [IdOf("Sound_sound")] private int lastSoundID = -1;
    private int showType, battleResult = -1, weaponID = -1, weaponKind = -1, wornWing = -1;
    private Action<int>? onShown;
    private string bodyModel = "", bodyPath = "";
    private bool isOtherPlayer, isShown;

    private ClipPlayer? Clips => body?.ani;

    private UIModelContrl? Turner => SceneObject.GetComponent<UIModelContrl>();

    /// <summary>Sets what the hero is shown for.</summary>
    /// <param name="type">0 to show the weapon off, 1 at the end of a battle, 2 only to stand there.</param>
    /// <param name="result">At the end of a battle: 0 when it is lost.</param>
    /// <param name="callback">Called when the hero begins to show the result of the battle.</param>
    public void SetShowType(int type, int result, Action<int>? callback)
    {
        showType = type;
        battleResult = result;
        onShown = callback;
    }

    /// <summary>Puts a weapon into the hero's hand, and plays the motion for it.</summary>
    public void InitWeapon(int id, int weaponType)
    {
        Turner?.OnResetRotation();
        Turner?.SetLockDrag(showType == ResultScreen);
        weaponKind = weaponType;
        if (showType == ResultScreen)
            PlayResult();
        else if (showType == WeaponShow)
            PlayWeapon(id);
        else
            OnAnimationCross(id);
        if (id == weaponID)
            return;
        Destroy(ref weaponModel);
        WeaponBase.ShowOwnBow(body, true);
        weaponID = id;
        if (body is null || Tables.Weapon_weapon.GetBeanById(id) is not { } row)
            return;
        Singletons.Get<Templates>().TryLoad("Game/WeaponHand/WeaponHand" + id, weapon =>
        {
            Attach(ref weaponModel, weapon, WeaponBase.GetWeaponNode(body, row.WeaponNode));
            WeaponBase.ShowOwnBow(body, weaponModel is null);
        });
    }

    /// <summary>Gives the hero his body and wings.</summary>
    /// <param name="cloth">The model of the body; empty for the hero's usual one.</param>
    /// <param name="wingID">The wings; -1 for those that the player wears.</param>
    public void InitCloth(string cloth, int wingID, bool isOther)
    {
        isOtherPlayer = isOther;
        var wing = wingID >= 0 ? wingID : WornWing(cloth);
        if (PathOf(cloth) == bodyPath && body.Exists())
        {
            InitWingModel(wing);
            return;
        }

        bodyModel = cloth;
        if (body.Exists())
            body.SceneObject.Destroy();
        body = null;
        Destroy(ref wingModel);
        // The nodes of a hidden body cannot be found yet: the body is made when it is shown.
        wornWing = child.ActiveInHierarchy ? -1 : wing;
        if (child.ActiveInHierarchy)
            init_cloth(wing);
    }

    public void Show(bool value)
    {
        if (value == isShown)
            return;
        isShown = value;
        child.SetActive(value);
        picture?.IsVisible = value;
        if (!value)
            return;
        InitCloth(bodyModel, wornWing, isOtherPlayer);
        InitWeapon(weaponID, weaponKind);
    }

    /// <summary>Whether the hero is seen with a weapon and in a body already. To dress him again would end his pose.</summary>
    public bool Shows(int weapon, string cloth) => isShown && weapon == weaponID && PathOf(cloth) == bodyPath;

    [ForScripts]
    public bool GetChildShow() => isShown;

    public static string GetBodyString(string value) => $"Game/Models/{value}";

    public void init_cloth(int wingID)
    {
        bodyPath = PathOf(bodyModel);
        Singletons.Get<Templates>().TryLoad(bodyPath, newBody =>
        {
            if (newBody is null)
            {
                SdkManager.CrashReport(nameof(CharUIHeroCtrl), $"bodystring:{bodyPath} is create failed!");
                return;
            }

            GameTools.SetParentNormal(newBody, child);
            newBody.SetActive(true);
            if (body.Exists())
                body.SceneObject.Destroy();
            body = newBody.GetOrAddComponent<BodyMask>();
            ShowPicture(newBody);
            var weapon = weaponID;
            weaponID = -1;
            InitWeapon(weapon, weaponKind);
            InitWingModel(wingID);
        });
    }

    public void InitWingModel(int wingID)
    {
        if (wingID == wornWing)
            return;
        if (Tables.Wing.GetBeanById(wingID)?.ModelName is not { } model)
        {
            Destroy(ref wingModel);
            wornWing = -1;
        }
        else if (body is not null)
        {
            Singletons.Get<Templates>()
                .TryLoad("Game/chibang/" + model, wings => Attach(ref wingModel, wings, WeaponBase.GetWingNode(body)));
            wornWing = wingID;
        }
    }

    /// <summary>Lets the hero rejoice in light, because he has become stronger.</summary>
    public void Cheer()
    {
        if (!isShown || Tables.Config_config.GetBeanById(WinRow) is not { Notes: { } clip } row || Clips?.Has(clip) != true)
            return;
        light.PlayUIEffect(CheerEffect, Transform);
        steps.Clear();
        CrossFadeTo(clip);
        RunAfter(row.Value, () => OnAnimationCross(weaponID));
    }

    public void OnAnimationCross(int id) =>
        CrossFadeTo(Tables.Weapon_weapon.GetBeanById(id)?.IdleString is { Length: > 0 } clip ? clip : RestClip);

    public void UpdateWeaponSound()
    {
        var row = weaponKind is >= 101 and <= 103 ? Tables.Config_config.GetBeanById(weaponKind + WeaponSoundRows) : null;
        var sound = (int)(row?.Value ?? -1);
        // Several heroes in a window may show the same weapon at once. Then its sound plays once, and is not interrupted.
        if (sound != lastSoundID)
            SoundManager.Instance?.StopUI(lastSoundID);
        lastSoundID = sound;
        SoundManager.Instance?.PlayOnce(sound);
    }

    protected override void Awake()
    {
        child.Transform.EulerAngles = new(0, 180, 0);
        Turner?.targetGo = [child];
    }

    protected override void OnDestroy()
    {
        picture?.Dispose();
        foreach (var petPicture in petPictures)
            petPicture?.Dispose();
    }

    private void ShowPicture(SceneObject body)
    {
        picture?.Dispose();
        var size = mPicture.Rect.Size;
        picture = new(body, (int)(size.X * 2), (int)(size.Y * 2)) { Heading = 0 };
        mPicture.Texture = picture.Texture;
    }

    private void PlayWeapon(int id)
    {
        // The rows of the second and the third kind are swapped.
        var row = weaponKind switch { 101 => 200, 102 => 202, 103 => 201, _ => -1 };
        if (Tables.Config_config.GetBeanById(row) is not { Notes: { Length: > 0 } clip } clipRow || Clips?.Has(clip) != true)
        {
            OnAnimationCross(id);
            return;
        }

        steps.Clear();
        Clips.Stop();
        CrossFadeTo(clip);
        UpdateWeaponSound();
        RunAfter(clipRow.Value, () => OnAnimationCross(id));
    }

    private void PlayResult()
    {
        var row = Tables.Config_config.GetBeanById(battleResult != 0 ? WinRow : LossRow);
        if (row?.Notes is not { } clip || Clips?.Has(clip) != true)
            return;
        if (battleResult == 0)
            steps.Clear();
        onShown?.Invoke(battleResult);
        CrossFadeTo(clip);
        if (battleResult == 0)
            RunAfter(row.Value, () => CrossFadeTo(Tables.Config_config.GetBeanById(AfterLossRow)?.Notes ?? clip));
    }

    private void RunAfter(float seconds, Action step) => steps.Get().Wait(seconds).Call(() =>
    {
        steps.Clear();
        step();
    });

    private void CrossFadeTo(string clip)
    {
        if (body.Exists())
            Clips?.CrossFade(clip, FadeSeconds);
    }

    /// <summary>The model of a body, with the cap that he wears.</summary>
    private string PathOf(string cloth)
    {
        var model = cloth.Length > 0 ? cloth : Wardrobe.UsualModel;
        return GetBodyString(model) + Save.Wardrobe.CapOn(model, isOtherPlayer);
    }

    private int WornWing(string cloth)
    {
        var wing = (isOtherPlayer ? Save.item_lg.OtherPlayer.RunData : Save.RunData).Head.UseHeadWing;
        return wing != ushort.MaxValue ? wing : Wardrobe.WingsOf(cloth);
    }

    private static void Attach(ref SceneObject? attached, SceneObject? model, Transform? node)
    {
        Destroy(ref attached);
        if (model is null)
            return;
        if (node is null)
        {
            model.Destroy();
            return;
        }

        GameTools.SetParentNormal(model.Transform, node);
        model.SetActive(true);
        attached = model;
    }

    private static void Destroy(ref SceneObject? sceneObject)
    {
        if (sceneObject.Exists())
            sceneObject.Destroy();
        sceneObject = null;
    }
}
