using Engine.Drawing;
using Engine.Models;
using Game.Battle;
using Screens.Shared;

namespace Screens.Pets;

/// <summary>
/// The model of a pet, or of the egg, in a window. It plays a special clip when it appears or is pressed, and rests after that. The player
/// can turn it.
/// </summary>
public sealed partial class PetBody : Component, IPointerClick
{
    public const int EggId = 1040999;

    private const string ShowClip = "jiemianIdle", RestClip = "Idle";
    private const float FadeSeconds = 0.2f;

    [View] private SceneObject child = null!;

    /// <summary>The places of the model, one for each of the three builds of pets.</summary>
    [View] private List<RawImage> ModelTranList = null!;

    private readonly EffectLoader light = new() { IsBehind = true };
    private readonly Welcome welcome = new();
    private SceneObject? body;
    private ModelPicture? picture;
    private Sequence? showing;
    [IdOf("Sound_sound")] private int sound;
    private int shownPetID = -1;

    private ClipPlayer? Clips => body.Exists() ? body.GetComponent<BodyMask>()?.ani : null;

    /// <param name="isCalm">Whether the pet rests from the start, without its special clip.</param>
    public void Show(int petID, bool isCalm = false)
    {
        if (petID == shownPetID)
            return;
        Hide();
        shownPetID = petID;
        if (Tables.Character_Char.GetBeanById(petID) is not { ModelID: { } model } row)
            return;
        Singletons.Get<Templates>().TryLoad("Game/Models/" + model, newBody =>
        {
            if (shownPetID == petID && this.Exists())
                PlaceBody(newBody, row, isCalm);
            else
                newBody?.Destroy();
        });
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => Greet();

    /// <summary>Plays the pet's special clip, unless it plays already.</summary>
    public void Greet()
    {
        if (showing is not { IsAlive: true } && Clips is { } clips && clips.Has(ShowClip))
            PlayShowClip(clips, Tables.Character_Char.GetBeanById(shownPetID)!.ModelID!);
    }

    /// <summary>Celebrates that the pet can learn more, or has woken its second talent. The player has saved for that for days.</summary>
    public void CelebrateBreakthrough()
    {
        Greet();
        welcome.Show(Transform, Text("宠物突破", Text(Tables.Character_Baby.GetBeanById(shownPetID)!.Name!)));
    }

    /// <summary>Ends the pet's special clip and its sound, and lets the pet rest.</summary>
    public void StopModelAction()
    {
        showing?.Kill();
        if (sound > 0)
            SoundManager.Instance?.StopUI(sound);
        sound = 0;
        Clips?.CrossFade(RestClip, FadeSeconds);
    }

    public void Hide()
    {
        StopModelAction();
        light.StopLoad();
        welcome.End();
        picture?.IsVisible = false; // a fading window still shows its last picture
        if (body.Exists())
            body.Destroy();
        body = null;
        shownPetID = -1;
        foreach (var stand in ModelTranList)
            stand.SceneObject.SetActive(false);
    }

    protected override void Awake()
    {
        child.Transform.EulerAngles = new(0, 180, 0);
        SceneObject.GetComponent<UIModelContrl>()?.targetGo = [child];
    }

    protected override void OnDestroy() => picture?.Dispose();

    private void PlaceBody(SceneObject? newBody, Character_Char row, bool isCalm)
    {
        if (newBody is null)
            return;
        SceneObject.GetComponent<UIModelContrl>()?.OnResetRotation();
        GameTools.SetParentNormal(newBody, child);
        newBody.SetActive(true);
        newBody.GetOrAddComponent<BodyMask>().SetTextureWithoutInit(row.TextureID ?? "");
        body = newBody;
        ShowPicture(newBody, row);
        if (row.ZhanShiEffect > 0)
            light.PlayUIEffect(row.ZhanShiEffect, Transform);
        if (!isCalm && Clips is { } clips && clips.Has(ShowClip))
            PlayShowClip(clips, row.ModelID!);
        else
            Clips?.CrossFade(RestClip, FadeSeconds);
    }

    /// <summary>Shows the model on the stand for its build.</summary>
    private void ShowPicture(SceneObject model, Character_Char row)
    {
        var pet = Tables.Character_Baby.GetBeanById(row.CharID);
        var stand = ModelTranList[Math.Clamp((pet?.ModelType ?? 1) - 1, 0, ModelTranList.Count - 1)];
        stand.SceneObject.SetActive(true);
        var size = stand.Rect.Size;
        picture?.Dispose();
        picture = new(model, (int)(size.X * 2), (int)(size.Y * 2)) { Heading = 0, Zoom = row.BodyScale * (pet?.ModelScale ?? 1) };
        stand.Texture = picture.Texture;
    }

    private void PlayShowClip(ClipPlayer clips, string model)
    {
        clips.Play(ShowClip);
        sound = Tables.Role_Animation.GetSoundID(model, ShowClip);
        if (sound > 0)
            SoundManager.Instance?.PlayUI(sound);
        showing = Tweens.After(clips.Length(ShowClip), StopModelAction).InRealTime();
    }
}
