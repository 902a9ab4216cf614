namespace Lavafall;

/// The policeman of a scripted level, with the poses that its script asks for.
public sealed class Police : HeroCharacter
{
    [Designer] CharacterStateVariable PushBackStateVariable;
    [Designer] CharacterStateVariable CompleteStep1kStateVariable;

    public void PushBack() => CharacterState.PlayCustomState(PushBackStateVariable, false);
    /// And strains again.
    public void Heave() => CharacterState.PlayCustomState(PushBackStateVariable, false, () => CharacterState.PlayIdle(false));
    public void PlayCompleteStep1() => CharacterState.PlayCustomState(CompleteStep1kStateVariable, false);

    /// He lies there, whatever becomes of the level.
    public void FallDown() => Die(ECharacterDieReason.Normal);
}
