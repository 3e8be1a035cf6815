using System.Collections;
using System.Numerics;
using Engine.Drawing;
using Game.Battle;

namespace Screens.Equipment;

/// <summary>The pets beside the hero.</summary>
public sealed partial class CharUIHeroCtrl
{
    private const float PetDelaySeconds = 0.9f;
    private const string RestClip = "Idle";

    /// <summary>The places of the two pets.</summary>
    [View] private List<RawImage> petsparent = null!;

    private readonly SceneObject?[] pets = new SceneObject?[2];
    private readonly ModelPicture?[] petPictures = new ModelPicture?[2];
    private readonly int[] petSkills = [-1, -1];

    /// <summary>Shows a pet beside the hero.</summary>
    /// <param name="index">The place of the pet: 0 or 1.</param>
    /// <param name="petID">The skill that calls the pet; -1 for none.</param>
    [ForScripts]
    public void InitPet(int index, int petID)
    {
        if (index is not (0 or 1))
        {
            SdkManager.CrashReport(nameof(CharUIHeroCtrl), $"InitPet index:{index} petid:{petID} is out of range.");
            return;
        }

        if (petID == petSkills[index])
            return;
        petSkills[index] = petID;
        RemovePet(index);
        if (SceneObject.ActiveInHierarchy)
            Routines.Run(InitPet(index), this);
    }

    private IEnumerator InitPet(int index)
    {
        for (var secondsLeft = PetDelaySeconds; secondsLeft > 0; secondsLeft -= GameTime.Delta)
            yield return null;
        if (Tables.Skill_skill.GetBeanById(petSkills[index])?.Args?.FirstOrDefault() is not { } argument)
            yield break;
        if (!int.TryParse(argument, out var pet) || Tables.Character_Char.GetBeanById(pet) is not { } row)
            yield break;
        Debug.Log($"chardata pet {row.CharID}");
        Singletons.Get<Templates>().TryLoad(GetBodyString(row.ModelID ?? ""), petModel =>
        {
            if (petModel is null)
                return;
            RemovePet(index);
            ShowPet(index, petModel, row);
        });
    }

    private void ShowPet(int index, SceneObject model, Character_Char row)
    {
        var place = petsparent[index];
        GameTools.SetParentNormal(model, place.SceneObject);
        model.SetActive(true);
        model.Transform.LocalScale = new Vector3(row.BodyScale);
        var petBody = model.GetOrAddComponent<BodyMask>();
        petBody.SetTextureWithoutInit(row.TextureID ?? "");
        petBody.ani?.CrossFade(RestClip, FadeSeconds);
        pets[index] = model;
        var picture = new ModelPicture(model, (int)(place.Rect.Size.X * 2), (int)(place.Rect.Size.Y * 2)) { Zoom = row.BodyScale };
        petPictures[index] = picture;
        place.Texture = picture.Texture;
    }

    private void RemovePet(int index)
    {
        petsparent[index].Texture = null;
        petPictures[index]?.Dispose();
        petPictures[index] = null;
        Destroy(ref pets[index]);
    }
}
