namespace Orvane.AppleSignIn;

/// Holds the place of a sign-in that the game doesn't offer yet.
public class AuthenticationApple : GameComponent;
