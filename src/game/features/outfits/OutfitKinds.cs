namespace Orvane.SceneFlow;

/// What a piece of clothing covers. The pin has its looks too.
public enum OutfitType { Hat, Shirt, Shoe, Pin, Skirt }

/// How the player comes by an outfit.
public enum OutfitUnlockType { Coin, Rewarded, BeginnerGift, Event, DailyReward, OpenSuitcase, Room }

/// The event that gives an outfit away.
public enum OutfitEventType { None }

/// How rare a reward is.
public enum ItemRateTier { White, Green, Blue, Purple, Golden }
