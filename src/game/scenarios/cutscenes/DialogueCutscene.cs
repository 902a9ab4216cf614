namespace Lavafall;

/// A box in which somebody speaks: paragraph by paragraph, letter by letter. One operation leads through it; it completes
/// what is still being typed, shows the next paragraph, and closes the box after the last.
public sealed class DialogueCutscene : GameComponent
{
    const string HTML_ALPHA = "<color=#00000000>", NoTexts = "Chua set description trong SO file !";
    const float MAX_TYPE_TIME = 0.1f;

    [Designer] Text txtDialogue;
    /// The greater, the faster.
    [Designer] float typeSpeed = 10;
    [Designer] Audio typingClue;
    [Designer] ScriptableEventAudio sfxPlay;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;

    readonly Queue<string> paragraphs = [];
    string[] texts = [];
    string p = "";
    RoutineHandle? typing;
    AudioHandle handleTyping;
    bool conversationEnded, isTyping;

    public void SetUpData(LocaleText[] descriptVariables) =>
        SetUpData(Array.ConvertAll(descriptVariables, text => text.Value ?? ""));

    /// A new conversation. An open box stays open.
    public void SetUpData(string[] texts)
    {
        this.texts = texts is [] ? [NoTexts] : texts;
        paragraphs.Clear();
        conversationEnded = isTyping = false;
        typing?.Stop();
    }

    /// Nothing before there is something to say.
    public void DisplayNextParagraph()
    {
        if (texts is []) return;
        if (paragraphs.Count == 0 && !conversationEnded) StartConversation(texts);
        else if (conversationEnded && !isTyping)
        {
            EndConversation();
            return;
        }
        if (isTyping) FinishParagraphEarly();
        else
        {
            p = paragraphs.Dequeue();
            typing = StartRoutine(Type());
        }
        conversationEnded = paragraphs.Count == 0;
    }

    public void StartConversation(string[] texts)
    {
        SceneObject.SetActive(true);
        foreach (var text in texts) paragraphs.Enqueue(text);
    }

    public void EndConversation()
    {
        conversationEnded = false;
        SceneObject.SetActive(false);
    }

    public void FinishParagraphEarly()
    {
        StopTypingSound();
        typing?.Stop();
        txtDialogue.Value = p;
        isTyping = false;
    }

    protected override void OnDisabled()
    {
        StopTypingSound();
        typing?.Stop();
        isTyping = false;
    }

    /// What is still to come is there already, so that no word jumps into the next line.
    IEnumerator Type()
    {
        isTyping = true;
        txtDialogue.Value = "";
        StopTypingSound();
        handleTyping = sfxPlay.Raise(typingClue);
        for (var shown = 1; shown <= p.Length; shown++)
        {
            txtDialogue.Value = p.Insert(shown, HTML_ALPHA);
            yield return Wait.Seconds(MAX_TYPE_TIME / typeSpeed);
        }
        StopTypingSound();
        isTyping = false;
    }

    void StopTypingSound()
    {
        if (handleTyping.audio == null) return;
        sfxStopEvent.Raise(handleTyping);
        handleTyping = AudioHandle.invalid;
    }
}
